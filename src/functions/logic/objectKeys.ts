import type { CallableArgs } from '@/processor/types';

export const objectKeys = ({ entryVars: { object } }: CallableArgs) =>
  typeof object === 'object' && object !== null ? Object.keys(object) : [];
