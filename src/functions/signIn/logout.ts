import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { valueIsRecord } from '@/shell/values';

interface Dependencies {
  /** Signs out of Google and Facebook, too, and removes the app's saved token. */
  onLoggedOut?: (appId: string) => Promise<unknown>;
}

/** Runs the callbacks after the sign-out, so that the next page no longer finds the member. */
export const buildCallableLogout =
  ({ onLoggedOut }: Dependencies = {}) =>
  async ({ callbacks, executeProcesses, functionId, processor, store }: CallableArgs) => {
    const { firebase, forgetShopper, loadFirebaseUserInfo } = processor.root;
    try {
      if (firebase.auth().currentUser) {
        forgetShopper(); // first, or the sign-out would be handled like an expired session
        await firebase.auth().signOut();
        await onLoggedOut?.(appStateSelectAppId(store.getState()));
      }
    } catch (error) {
      const output = valueIsRecord(error) ? error : 'Unknown error';
      // If the sign-out has failed, loads the data that `forgetShopper` has removed.
      await loadFirebaseUserInfo().catch(() => undefined);
      void executeProcesses(functionId, callbacks.errorProcess, output);
      return;
    }
    void executeProcesses(undefined, callbacks.successProcess);
  };
