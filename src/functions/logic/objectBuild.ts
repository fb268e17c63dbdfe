import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

/** Gives the record that its entries source has built. */
export const callableObjectBuild = ({ entryVars }: CallableArgs) =>
  valueIsRecord(entryVars.k) ? entryVars.k : {};
