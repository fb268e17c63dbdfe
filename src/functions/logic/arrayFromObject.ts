import type { CallableArgs } from '@/processor/types';

export const arrayFromObjectBuilder = ({ entryVars: { object } }: CallableArgs) =>
  typeof object === 'object' && object !== null ? Object.values(object) : [];
