import { getValueByPathFromUnknown, jsonStringifyRecursive, valueIsString } from '@/shell/values';

/** The best text that a failure of any shape has to offer. */
export function formatErrorToBeOutputedInCorvane(error: unknown): string {
  const message = getValueByPathFromUnknown(error, ['message']);
  if (valueIsString(message)) return message;
  const text = error === undefined ? '{}' : jsonStringifyRecursive(error);
  return text === '{}' ? 'Unknown error' : text;
}
