import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';

interface Dependencies {
  checkIfIsLoggedIn: (appId: string) => boolean;
  requestToken: (appId: string) => Promise<string>;
}

/** Reports the member's ID token, by which other services can identify her. */
export const buildCallableFirebaseAuthGetIdToken =
  ({ checkIfIsLoggedIn, requestToken }: Dependencies) =>
  async ({ callbacks, executeProcesses, functionId, store }: CallableArgs) => {
    const appId = appStateSelectAppId(store.getState());
    try {
      if (!checkIfIsLoggedIn(appId)) throw new Error('User is not logged in');
      const token = await requestToken(appId);
      void executeProcesses(functionId, callbacks[KEYS.THEN], token);
    } catch (error) {
      void executeProcesses(functionId, callbacks[KEYS.CATCH], error);
    }
  };
