import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { jsonStringifyRecursive, valueIsBoolean, valueIsUndefinedOr } from '@/shell/values';

import { alertInDevelopment } from './faults';

const TITLE = 'Error unknownToJsonString';

const unknownRemoveAllRecursiveReferences = (value: unknown): unknown =>
  value === undefined ? undefined : JSON.parse(jsonStringifyRecursive(value));

/** Returns a value as JSON, or the `ERROR_VALUE` if that is not possible. */
export function callableUnknownToJsonString({ entryVars, processor }: CallableArgs) {
  const { [KEYS.VALUE]: value, [KEYS.ERROR_VALUE]: errorValue } = entryVars;
  const allowRecursive = entryVars[KEYS.ALLOW_RECURSIVE_OBJECTS];
  if (!valueIsUndefinedOr(valueIsBoolean)(allowRecursive)) {
    const reason = 'The allowRecursiveObjects property must be a boolean';
    alertInDevelopment(processor, TITLE, reason);
    return undefined;
  }
  try {
    return JSON.stringify(allowRecursive ? unknownRemoveAllRecursiveReferences(value) : value);
  } catch {
    if (errorValue) return errorValue;
    alertInDevelopment(processor, TITLE, 'Value could not be serialized to JSON');
    return undefined;
  }
}
