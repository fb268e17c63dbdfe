import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { valueIsRecord } from '@/shell/values';

interface Dependencies {
  /** Ends the sessions of the sign-in kits and drops the app's saved token. */
  onLoggedOut?: (appId: string) => Promise<unknown>;
}

/** Its lists run when nobody is signed in any more: the next page must not find the member. */
export const buildCallableLogout =
  ({ onLoggedOut }: Dependencies = {}) =>
  async ({ callbacks, executeProcesses, functionId, processor, store }: CallableArgs) => {
    const { firebase, setUserInfo } = processor.root;
    try {
      if (firebase.auth().currentUser) {
        await firebase.auth().signOut();
        setUserInfo();
        await onLoggedOut?.(appStateSelectAppId(store.getState()));
      }
    } catch (error) {
      const output = valueIsRecord(error) ? error : 'Unknown error';
      void executeProcesses(functionId, callbacks.errorProcess, output);
      return;
    }
    void executeProcesses(undefined, callbacks.successProcess);
  };
