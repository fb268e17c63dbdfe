import { failureText } from '@/shell/textForms';
import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { buildProviderSignIn, type SignInDependencies } from './completeSignIn';

const types = { cancelled: 0, unknown: 1 };

interface Dependencies extends SignInDependencies {
  localLoginWithFacebook: (app: { appId: string }) => Promise<unknown>;
  identifyError: (failure: { types: typeof types; error: UnknownRecord }) => number;
}

export const buildLoginWithFacebook = ({
  localLoginWithFacebook,
  identifyError,
  ...dependencies
}: Dependencies) =>
  buildProviderSignIn({
    signIn: localLoginWithFacebook,
    refusalOf: (error) => {
      if (!valueIsRecord(error)) return ['errorProcess', 'Unknown error'];
      return identifyError({ types, error }) === types.cancelled
        ? ['signInCancelled', 'User cancelled request']
        : ['errorProcess', failureText(error)];
    },
    dependencies,
  });
