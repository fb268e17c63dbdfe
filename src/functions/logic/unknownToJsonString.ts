import type { CallableArgs } from '@/processor/types';
import { jsonStringifyRecursive, valueIsBoolean, valueIsUndefinedOr } from '@/shell/values';

import { alertInDevelopment } from './faults';

const TITLE = 'Error unknownToJsonString';

const unknownRemoveAllRecursiveReferences = (value: unknown): unknown =>
  value === undefined ? undefined : JSON.parse(jsonStringifyRecursive(value));

/** Returns `H` as JSON, or `J` if that is not possible. */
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
