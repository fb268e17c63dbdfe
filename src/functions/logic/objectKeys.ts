import type { CallableArgs } from '@/processor/types';

export const objectKeysBuilder =
  () =>
  ({ entryVars: { object } }: CallableArgs) =>
    typeof object === 'object' && object !== null ? Object.keys(object) : [];
