import { set } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

import { checkMemberField } from '../members/memberField';
import { memberReference } from '../members/memberReference';

async function update(args: CallableArgs, uid: string, key: string) {
  const value = args.entryVars.value ?? null;
  checkMemberField(key, value);
  if (!appStateSelectAppId(args.store.getState())) {
    throw new Error('updateAuthInfoBuilder: No app id found');
  }
  await set(memberReference(args, [uid, key]), value);
  const { changeUserInfo, loadFirebaseUserInfo } = args.processor.root;
  changeUserInfo(uid, (userInfo) => ({ ...userInfo, [key]: value }));
  // Reloads the member, because the app fills a cleared field with the value from her account.
  if (value === null) void loadFirebaseUserInfo().catch(() => undefined);
}

/** Changes the signed-in member's name, phone or picture. Clears the field if there is no value. */
export async function updateAuthInfoBuilder(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor } = args;
  const { key } = entryVars;
  const user = processor.root.firebase.auth().currentUser;
  if (!user) {
    void executeProcesses(functionId, callbacks.notLoggedIn, { message: 'No user logged in' });
  } else if (!valueIsString(key)) {
    void executeProcesses(functionId, callbacks.error, `Invalid key to modify ${textOf(key)}`);
  } else {
    try {
      await update(args, user.uid, key);
      void executeProcesses(undefined, callbacks.then);
    } catch (error) {
      void executeProcesses(functionId, callbacks.error, error);
    }
  }
  void executeProcesses(undefined, callbacks.finally);
}
