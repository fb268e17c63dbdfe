import { validateValueToInsertOnFirebase } from '@/processor/database/cleanValue';
import { set } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';
import { valueIsNullOrUndef, valueIsString } from '@/shell/values';

import { isCustomDataKey, wrongKey } from './customDataKey';
import { memberReference } from './memberReference';

/** Stores a custom value for any member of this app or of another app of the project. */
export async function callableSetOtherUserCustomData(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId } = args;
  const { userId, key, value, appId } = entryVars;
  const fail = (error: unknown) => void executeProcesses(functionId, callbacks.errorProcess, error);

  if (!userId || valueIsNullOrUndef(value) || !valueIsString(key) || !key) {
    return fail({ message: 'All entry vars are required.' });
  }
  if (!isCustomDataKey(key)) return fail(wrongKey(key));
  try {
    const place = memberReference(args, [userId, 'customData', key], appId || undefined);
    await set(place, validateValueToInsertOnFirebase(value));
  } catch (error) {
    return fail(error);
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
