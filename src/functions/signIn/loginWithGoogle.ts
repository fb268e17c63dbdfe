import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { buildProviderSignIn, type SignInDependencies } from './completeSignIn';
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
  /** Maps an error to one of `types`, by the status code of Google's SDK. */
  identifyState: (failure: { types: typeof types; error: UnknownRecord }) => number;
}

export const buildCallableLoginWithGoogle = ({
  localLoginWithGoogle,
  identifyState,
  ...dependencies
}: Dependencies) =>
  buildProviderSignIn({
    signIn: localLoginWithGoogle,
    refusalOf: (error) => {
      const state = identifyState({ types, error: valueIsRecord(error) ? error : {} });
      return REFUSALS[state] ?? ['errorProcess', formatErrorToBeOutputedInCorvane(error)];
    },
    dependencies,
  });
