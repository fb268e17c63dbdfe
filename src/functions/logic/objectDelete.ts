import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { valueIsRecord, valueIsString } from '@/shell/values';

import { alertInDevelopment } from './faults';

const refusal = (object: unknown, name: unknown) => {
  if (!valueIsRecord(object)) return 'The object is not valid';
  if (!valueIsString(name)) return 'The path is not valid';
  return name.includes('.') ? 'The path cannot contain dots' : undefined;
};

/** Returns a copy of a record without one of its properties. */
export async function callableObjectDelete({ entryVars, processor }: CallableArgs) {
  const { [KEYS.OBJECT]: object, [KEYS.PATH_ENTRIES]: name } = entryVars;
  const reason = refusal(object, name);
  if (reason) {
    alertInDevelopment(processor, 'Error object delete', reason);
    return undefined;
  }
  const { [name as string]: _deleted, ...rest } = object as Record<string, unknown>;
  return rest;
}
