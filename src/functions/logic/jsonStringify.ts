import type { CallableArgs } from '@/processor/types';

export const jsonStringifyBuilder =
  () =>
  ({ entryVars }: CallableArgs): string | undefined =>
    JSON.stringify(entryVars.objectTo);
