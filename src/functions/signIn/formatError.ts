import { getValueByPathFromUnknown, jsonStringifyRecursive, valueIsString } from '@/shell/values';

/** Returns the message of an error, or the error as JSON if it has none. */
export function formatErrorToBeOutputedInCorvane(error: unknown): string {
  const message = getValueByPathFromUnknown(error, ['message']);
  if (valueIsString(message)) return message;
  const text = error === undefined ? '{}' : jsonStringifyRecursive(error);
  return text === '{}' ? 'Unknown error' : text;
}
