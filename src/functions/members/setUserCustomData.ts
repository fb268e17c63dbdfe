import { validateValueToInsertOnFirebase } from '@/processor/database/cleanValue';
import { update } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import { valueIsRecord, valueIsString, type UnknownRecord } from '@/shell/values';

import { memberPlace } from './memberPlace';

const INVALID_KEY = 'Invalid key when setting user custom data';

/** Null takes a value away. */
const asStored = (values: UnknownRecord) =>
  Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, validateValueToInsertOnFirebase(value)]),
  );

/** The database knows other keys by another name, under which nobody would look for the value. */
const isKey = (key: unknown) => valueIsString(key) && /^[^/.#$[\]]+$/.test(key);

/**
 * Keeps a value with the signed-in member, or several `values` in one step: all or none. The next
 * records read them already.
 */
export async function callableSetUserCustomData(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor, store } = args;
  const { key, value, values } = entryVars;
  const fail = (error: unknown) => void executeProcesses(functionId, callbacks.error, error);

  const keys: unknown[] = valueIsRecord(values) ? Object.keys(values) : [key];
  if (!keys.every(isKey)) {
    const wrong = textOf(keys.find((name) => !isKey(name)));
    processor.root.alert(INVALID_KEY, wrong);
    return fail(new Error(`${INVALID_KEY} [${wrong}]`));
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
