import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

import { alertInDevelopment } from './faults';

/** Merges the records `K` and `L`. If both have a property, that of `L` wins. */
export function callableObjectConcat({ entryVars, processor }: CallableArgs) {
  const { K: first, L: second } = entryVars;
  if (valueIsRecord(first) && valueIsRecord(second)) return { ...first, ...second };
  const culprit = valueIsRecord(first) ? 'Object2' : 'Object1';
  alertInDevelopment(processor, 'Error objectConcat', `${culprit} is not a record`);
  return undefined;
}
