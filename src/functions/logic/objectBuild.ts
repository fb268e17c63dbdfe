import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

/** Returns its input, a record that was built when the inputs were evaluated. */
export function callableObjectBuild({ entryVars }: CallableArgs) {
  const record = entryVars[KEYS.PATH_ENTRIES];
  return valueIsRecord(record) ? record : {};
}
