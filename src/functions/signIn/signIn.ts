import { createUserWithEmailAndPassword } from 'firebase/auth';

import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { getValueByPathFromUnknown, valueIsString, valueIsUndefined } from '@/shell/values';

import { appIdsOf } from './appIds';
import { answerReader, signInByBackend } from './backendAccount';
import { completeSignIn, type SignInDependencies } from './completeSignIn';

interface NewMember {
  email: string;
  name: string;
  password: string;
  phone?: string;
}

/** Returns the new member's data, or an error message if the inputs are invalid. */
function checkEntries({ email, name, password, phone }: CallableArgs['entryVars']) {
  if (![email, password, name].every((entry) => valueIsString(entry) && entry !== '')) {
    return 'Not all required params are added';
  }
  if (!valueIsUndefined(phone) && !valueIsString(phone)) {
    return 'The phone number can only be a string';
  }
  const member = { email, name, password, phone } as NewMember;
  const isValid = /\S@\S/.test(member.email) && member.password.length >= 6;
  return isValid ? member : 'Not all required params are valid';
}

const IS_REGISTERED = 'User is already registered';

/** Registers a new member and signs in. */
export const buildCallableSignIn =
  (dependencies: SignInDependencies = {}) =>
  async (args: CallableArgs) => {
    const { entryVars, callbacks, executeProcesses, functionId, processor } = args;
    const refuse = (output: unknown) =>
      void executeProcesses(functionId, callbacks.errorProcess, output);
    const refuseRegistered = () =>
      void executeProcesses(functionId, callbacks.userAlreadySignedIn, IS_REGISTERED);

    const member = checkEntries(entryVars);
    if (valueIsString(member)) return refuse(member);
    const { email, name, password, phone } = member;
    const { cloud, firebase, isInDevelopment } = processor.root;
    try {
      if (isInDevelopment) {
        const read = answerReader(await cloud.rendererSignIn({ ...member, ...appIdsOf(args) }));
        if (read('success') === false) return refuse(read('error'));
        if (read('userIsAlreadySignedIn') === true) return refuseRegistered();
        const refusal = await signInByBackend(args, email, password);
        if (refusal) return refuse(refusal('error'));
      } else {
        await createUserWithEmailAndPassword(firebase.auth(), email, password);
      }
      await completeSignIn(args, { ...dependencies, optionalUserValues: { name, phone } });
    } catch (error) {
      const isRegistered =
        getValueByPathFromUnknown(error, ['code']) === 'auth/email-already-in-use';
      return isRegistered ? refuseRegistered() : refuse(failureText(error));
    }
    void executeProcesses(undefined, callbacks.sucessProcess);
  };
