import { validateValueToInsertOnFirebase } from '@/processor/database/cleanValue';
import { set } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

import { memberPlace } from './memberPlace';

const INVALID_KEY = 'Invalid key when setting user custom data';

/** Keeps a value with the signed-in member; the next records read it already. */
export async function callableSetUserCustomData(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor, store } = args;
  const { key, value } = entryVars;
  const fail = (error: unknown) => void executeProcesses(functionId, callbacks.error, error);

  if (!valueIsString(key) || !key) {
    processor.root.alert(INVALID_KEY, textOf(key));
    return fail(new Error(`${INVALID_KEY} [${textOf(key)}]`));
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
    const place = memberPlace(args, [user.uid, 'customData', key]);
    await set(place, validateValueToInsertOnFirebase(value));
    await processor.root.loadFirebaseUserInfo();
  } catch (error) {
    return fail(error);
  }
  void executeProcesses(undefined, callbacks.then);
}
