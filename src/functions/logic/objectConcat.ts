import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

import { alertInDevelopment } from './faults';

/** Merges two records. If both have a property, that of the second wins. */
export function callableObjectConcat({ entryVars, processor }: CallableArgs) {
  const { [KEYS.OBJECT1]: first, [KEYS.OBJECT2]: second } = entryVars;
  if (valueIsRecord(first) && valueIsRecord(second)) return { ...first, ...second };
  const culprit = valueIsRecord(first) ? 'Object2' : 'Object1';
  alertInDevelopment(processor, 'Error objectConcat', `${culprit} is not a record`);
  return undefined;
}
