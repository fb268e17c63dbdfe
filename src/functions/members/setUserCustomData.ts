import { validateValueToInsertOnFirebase } from '@/processor/database/cleanValue';
import { update } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { INVALID_KEY, isCustomDataKey, wrongKey } from './customDataKey';
import { memberPlace } from './memberPlace';

/** Null takes a value away. */
const asStored = (values: UnknownRecord) =>
  Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, validateValueToInsertOnFirebase(value)]),
  );

/**
 * Keeps a value with the signed-in member, or several `values` in one step: all or none. The next
 * records read them already.
 */
export async function callableSetUserCustomData(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor, store } = args;
  const { key, value, values } = entryVars;
  const fail = (error: unknown) => void executeProcesses(functionId, callbacks.error, error);

  const keys: unknown[] = valueIsRecord(values) ? Object.keys(values) : [key];
  if (!keys.every(isCustomDataKey)) {
    const wrong = keys.find((name) => !isCustomDataKey(name));
    processor.root.alert(INVALID_KEY, textOf(wrong));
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
    const written = asStored(valueIsRecord(values) ? values : { [String(key)]: value });
    await update(memberPlace(args, [user.uid, 'customData']), written);
    processor.root.changeUserInfo(user.uid, ({ customData, ...userInfo }) => ({
      ...userInfo,
      customData: validateValueToInsertOnFirebase({ ...customData, ...written }) as UnknownRecord,
    }));
  } catch (error) {
    return fail(error);
  }
  void executeProcesses(undefined, callbacks.then);
}
