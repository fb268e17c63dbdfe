import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

/** Returns the output that steps get for an error: its message or, without a text, the error. */
export function imageFailure(error: unknown) {
  const message = getValueByPathFromUnknown(error, ['message']);
  return valueIsString(message) ? message : error;
}
