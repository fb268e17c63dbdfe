import type { CallableArgs } from '@/processor/types';

/** The values of a record as a list. */
export const arrayFromObjectBuilder = ({ entryVars: { object } }: CallableArgs) =>
  typeof object === 'object' && object !== null ? Object.values(object) : [];
