import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { appIdsOf } from './appIds';
import { completeSignIn, type SignInDependencies } from './completeSignIn';

const types = { cancelled: 0, unknown: 1 };

interface Dependencies extends SignInDependencies {
  localLoginWithFacebook: (app: { appId: string }) => Promise<unknown>;
  identifyError: (failure: { types: typeof types; error: UnknownRecord }) => number;
}

export const buildLoginWithFacebook =
  ({ localLoginWithFacebook, identifyError, ...dependencies }: Dependencies) =>
  async (args: CallableArgs) => {
    const { callbacks, executeProcesses, functionId } = args;
    try {
      await localLoginWithFacebook({ appId: appIdsOf(args).appId });
      await completeSignIn(args, dependencies);
    } catch (error) {
      if (valueIsRecord(error) && identifyError({ types, error }) === types.cancelled) {
        void executeProcesses(functionId, callbacks.signInCancelled, 'User cancelled request');
        return;
      }
      const text = valueIsRecord(error) ? failureText(error) : 'Unknown error';
      void executeProcesses(functionId, callbacks.errorProcess, text);
      return;
    }
    void executeProcesses(undefined, callbacks.successProcess);
  };
