import type { CallableArgs } from '@/processor/types';
import { valueIsRecord, valueIsString } from '@/shell/values';

import { alertInDevelopment } from './faults';

const refusal = (object: unknown, name: unknown) => {
  if (!valueIsRecord(object)) return 'Object is not a record';
  if (!valueIsString(name)) return 'Property name is not a string';
  return name.includes('.') ? 'Property name cannot contain dots' : undefined;
};

/** Returns a copy of the record `N` with the property `C` set to `H`. */
export function callableObjectSet({ entryVars, processor }: CallableArgs) {
  const { N: object, C: name, H: value } = entryVars;
  const reason = refusal(object, name);
  if (reason) {
    alertInDevelopment(processor, 'Error objectConcat', reason);
    return undefined;
  }
  return { ...(object as object), [name as string]: value };
}
