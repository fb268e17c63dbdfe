import type { CallableArgs } from '@/processor/types';

/** Returns the text in `j`, whose placeholders were filled in when the inputs were evaluated. */
export const callableStringInterpolation = ({ entryVars }: CallableArgs) => entryVars.j;
