import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

/** Returns the message of an error, or the error itself if it has none. */
export function imageFailure(error: unknown) {
  const message = getValueByPathFromUnknown(error, ['message']);
  return valueIsString(message) ? message : error;
}
