import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

/** What image functions report for an error: its message, or the error itself if it has none. */
export function imageFailure(error: unknown) {
  const message = getValueByPathFromUnknown(error, ['message']);
  return valueIsString(message) ? message : error;
}
