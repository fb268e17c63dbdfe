import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { valueIsRecord, valueIsString } from '@/shell/values';

import { alertInDevelopment } from './faults';

const refusal = (object: unknown, name: unknown) => {
  if (!valueIsRecord(object)) return 'Object is not a record';
  if (!valueIsString(name)) return 'Property name is not a string';
  return name.includes('.') ? 'Property name cannot contain dots' : undefined;
};

/** Returns a copy of a record with one property set. */
export function callableObjectSet({ entryVars, processor }: CallableArgs) {
  const { [KEYS.OBJECT]: object, [KEYS.NAME]: name, [KEYS.VALUE]: value } = entryVars;
  const reason = refusal(object, name);
  if (reason) {
    alertInDevelopment(processor, 'Error objectConcat', reason);
    return undefined;
  }
  return { ...(object as object), [name as string]: value };
}
