import { child, type DatabaseReference } from 'firebase/database';

import { alertError } from '@/functions/logic/faults';
import { validateValueToInsertOnFirebase } from '@/processor/database/cleanValue';
import { setMissing, update } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { changedKeys } from '@/shell/changedKeys';
import { textOf } from '@/shell/textForms';
import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { INVALID_KEY, isCustomDataKey, wrongKey } from './customDataKey';
import { memberReference } from './memberReference';

/** Turns undefined into null, which removes a value from the database. */
const asStored = (values: UnknownRecord) =>
  Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, validateValueToInsertOnFirebase(value)]),
  );

/**
 * Stores the values that the database does not have yet, one after the other. If a write fails,
 * later values are not stored.
 */
async function keepMissing(place: DatabaseReference, values: UnknownRecord) {
  const kept: UnknownRecord = {};
  for (const [key, value] of Object.entries(values)) {
    kept[key] = await setMissing(child(place, key), value);
  }
  return kept;
}

/**
 * Stores one value for the signed-in member, or several `values` in a single write. The next steps
 * already read the new values. With `onlyMissing`, keeps values that another phone has saved, and
 * writes the others one by one.
 */
export async function callableSetUserCustomData(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor, store } = args;
  const { key, value, values, onlyMissing } = entryVars;
  const fail = (error: unknown) => void executeProcesses(functionId, callbacks.error, error);

  const keys: unknown[] = valueIsRecord(values) ? Object.keys(values) : [key];
  if (!keys.every(isCustomDataKey)) {
    const wrong = keys.find((name) => !isCustomDataKey(name));
    alertError(processor, INVALID_KEY, textOf(wrong));
    return fail(wrongKey(wrong));
  }
  const user = processor.root.firebase.auth().currentUser;
  if (!user) {
    void executeProcesses(functionId, callbacks.notLoggedIn, { message: 'No user logged in' });
    return;
  }
  try {
    if (!appStateSelectAppId(store.getState())) {
      throw new Error('setUserCustomData: no appId found in app');
    }
    const place = memberReference(args, [user.uid, 'customData']);
    const given = asStored(valueIsRecord(values) ? values : { [String(key)]: value });
    const written = onlyMissing ? await keepMissing(place, given) : given;
    if (!onlyMissing) await update(place, given);
    processor.root.changeUserInfo(user.uid, ({ customData, ...userInfo }) => ({
      ...userInfo,
      customData: validateValueToInsertOnFirebase({ ...customData, ...written }) as UnknownRecord,
    }));
    const hasOtherChanges = changedKeys(given, written).length > 0;
    if (hasOtherChanges) processor.root.askForMemberNews();
  } catch (error) {
    return fail(error);
  }
  void executeProcesses(undefined, callbacks.then);
}
