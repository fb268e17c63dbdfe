import type { CallableArgs } from '@/processor/types';
import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { appIdsOf } from './appIds';
import { completeSignIn, type SignInDependencies } from './completeSignIn';
import { formatErrorToBeOutputedInCorvane } from './formatError';

const types = { cancelled: 0, inProgress: 1, playServicesNotAvailable: 2, unknown: 3 };

const REFUSALS: Record<number, readonly [list: string, text: string] | undefined> = {
  [types.cancelled]: ['signInCancelled', 'You cancel de login operation'],
  [types.inProgress]: ['inProgress', 'The login operation is already in process'],
  [types.playServicesNotAvailable]: [
    'playServicesNotAvailable',
    'Play services are not available or outdated',
  ],
};

interface Dependencies extends SignInDependencies {
  localLoginWithGoogle: (app: { appId: string }) => Promise<unknown>;
  /** Tells by the kit's status code which of the types a failure is. */
  identifyState: (failure: { types: typeof types; error: UnknownRecord }) => number;
}

export const buildCallableLoginWithGoogle =
  ({ localLoginWithGoogle, identifyState, ...dependencies }: Dependencies) =>
  async (args: CallableArgs) => {
    const { callbacks, executeProcesses, functionId } = args;
    try {
      await localLoginWithGoogle({ appId: appIdsOf(args).appId });
      await completeSignIn(args, dependencies);
    } catch (error) {
      const state = identifyState({ types, error: valueIsRecord(error) ? error : {} });
      const [list, text] = REFUSALS[state] ?? [
        'errorProcess',
        formatErrorToBeOutputedInCorvane(error),
      ];
      void executeProcesses(functionId, callbacks[list], text);
      return;
    }
    void executeProcesses(undefined, callbacks.successProcess);
  };
