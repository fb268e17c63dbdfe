import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

/** What records of the picture kinds read of a failure: its message, else the failure itself. */
export function imageFailure(error: unknown) {
  const message = getValueByPathFromUnknown(error, ['message']);
  return valueIsString(message) ? message : error;
}
