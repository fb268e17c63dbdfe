import type { CallableArgs } from '@/processor/types';

/** The text is filled in by its source; this gives it to the records that follow. */
export const callableStringInterpolation = ({ entryVars }: CallableArgs) => entryVars.j;
