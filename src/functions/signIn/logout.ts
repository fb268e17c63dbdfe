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
    const { firebase, forgetShopper, loadFirebaseUserInfo } = processor.root;
    try {
      if (firebase.auth().currentUser) {
        forgetShopper(); // first, or the session would seem to have ended by itself
        await firebase.auth().signOut();
        await onLoggedOut?.(appStateSelectAppId(store.getState()));
      }
    } catch (error) {
      const output = valueIsRecord(error) ? error : 'Unknown error';
      await loadFirebaseUserInfo().catch(() => undefined); // whoever is still signed in
      void executeProcesses(functionId, callbacks.errorProcess, output);
      return;
    }
    void executeProcesses(undefined, callbacks.successProcess);
  };
