import type { CallableArgs } from '@/processor/types';

export const jsonStringify = ({ entryVars }: CallableArgs): string | undefined =>
  JSON.stringify(entryVars.objectTo);
