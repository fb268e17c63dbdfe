import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

/** Returns the record in `k`, which was built when the inputs were evaluated. */
export const callableObjectBuild = ({ entryVars }: CallableArgs) =>
  valueIsRecord(entryVars.k) ? entryVars.k : {};
