import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

/** Returns the message of an error, or the whole error if it has no message. */
export function imageFailure(error: unknown) {
  const message = getValueByPathFromUnknown(error, ['message']);
  return valueIsString(message) ? message : error;
}
