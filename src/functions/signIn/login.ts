import { signInWithEmailAndPassword } from 'firebase/auth';

import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

import { signInByBackend } from './backendAccount';
import { completeSignIn, type SignInDependencies } from './completeSignIn';

/** Signs a member in with e-mail and password. */
export const buildAppLogin =
  (dependencies: SignInDependencies = {}) =>
  async (args: CallableArgs) => {
    const { entryVars, callbacks, executeProcesses, functionId, processor } = args;
    const { email, password } = entryVars;
    const refuse = (output: unknown) =>
      void executeProcesses(functionId, callbacks.errorProcess, output);

    if (!valueIsString(email) || !valueIsString(password) || !email || !password) {
      return refuse('Email and password are required.');
    }
    const { firebase, isInDevelopment } = processor.root;
    try {
      if (isInDevelopment) {
        const refusal = await signInByBackend(args, email, password);
        if (refusal?.('invalidCredentials') === true) {
          void executeProcesses(functionId, callbacks.invalidCredentials, refusal('error'));
          return;
        }
        if (refusal) return refuse(refusal('error'));
      } else {
        await signInWithEmailAndPassword(firebase.auth(), email, password);
      }
      await completeSignIn(args, dependencies);
    } catch (error) {
      return refuse(failureText(error));
    }
    void executeProcesses(undefined, callbacks.successProcess);
  };
