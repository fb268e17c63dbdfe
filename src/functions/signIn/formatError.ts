import { getValueByPathFromUnknown, jsonStringifyRecursive, valueIsString } from '@/shell/values';

/** Converts an error to a text: its message or, without a message, the error as JSON. */
export function formatErrorToBeOutputedInCorvane(error: unknown): string {
  const message = getValueByPathFromUnknown(error, ['message']);
  if (valueIsString(message)) return message;
  const text = error === undefined ? '{}' : jsonStringifyRecursive(error);
  return text === '{}' ? 'Unknown error' : text;
}
