import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

import { alertInDevelopment } from './faults';

/** The members of `K`, then those of `L`, which win. */
export function callableObjectConcat({ entryVars, processor }: CallableArgs) {
  const { K: first, L: second } = entryVars;
  if (valueIsRecord(first) && valueIsRecord(second)) return { ...first, ...second };
  const culprit = valueIsRecord(first) ? 'Object2' : 'Object1';
  alertInDevelopment(processor, 'Error objectConcat', `${culprit} is not a record`);
  return undefined;
}
