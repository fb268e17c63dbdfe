import type { CallableArgs } from '@/processor/types';
import { jsonStringifyRecursive, valueIsBoolean, valueIsUndefinedOr } from '@/shell/values';

import { alertInDevelopment } from './faults';

const TITLE = 'Error unknownToJsonString';

const unknownRemoveAllRecursiveReferences = (value: unknown): unknown =>
  value === undefined ? undefined : JSON.parse(jsonStringifyRecursive(value));

/** The JSON text of `H`; `J` stands in for a value that has none. */
export function callableUnknownToJsonString({ entryVars, processor }: CallableArgs) {
  const { H: value, J: otherwise, I: allowRecursive } = entryVars;
  if (!valueIsUndefinedOr(valueIsBoolean)(allowRecursive)) {
    const reason = 'The allowRecursiveObjects property must be a boolean';
    alertInDevelopment(processor, TITLE, reason);
    return undefined;
  }
  try {
    return JSON.stringify(allowRecursive ? unknownRemoveAllRecursiveReferences(value) : value);
  } catch {
    if (otherwise) return otherwise;
    alertInDevelopment(processor, TITLE, 'Value could not be serialized to JSON');
    return undefined;
  }
}
