import { sendEmailVerification } from 'firebase/auth';

import type { CallableArgs } from '@/processor/types';
import { failureMessage } from '@/shell/textForms';

import { appIdsOf } from './appIds';
import type { EmailChecks } from './emailChecks';

interface Dependencies extends EmailChecks {
  sendEmailToValidateEmail: (
    userUid: string,
    userEmail: string,
    clientProjectId: string,
    clientAppId: string,
  ) => Promise<unknown>;
}

export const buildCallableSendEmailVerification =
  (dependencies: Dependencies) => async (args: CallableArgs) => {
    const { callbacks, executeProcesses, functionId, processor } = args;
    const report = (list: string, output?: unknown) =>
      void executeProcesses(functionId, callbacks[list], output);

    const { firebase, isInDevelopment } = processor.root;
    const user = firebase.auth().currentUser;
    if (!user) return report('userIsNotLoggedIn');
    const { projectId, appId } = appIdsOf(args);

    if (isInDevelopment) {
      const { checkInLocalIfUserEmailVerified, sendEmailToValidateEmail } = dependencies;
      if (await checkInLocalIfUserEmailVerified(user.uid, projectId)) {
        return report('userIsAlreadyValidated');
      }
      if (!user.email) throw new Error('no userEmail found');
      const isSent = await sendEmailToValidateEmail(user.uid, user.email, projectId, appId);
      return report(isSent ? 'successProcess' : 'errorProcess');
    }
    if (await dependencies.checkInHostIfAuthUserEmailIsValidated(appId)) {
      return report('userIsAlreadyValidated');
    }
    sendEmailVerification(user).then(
      () => report('successProcess'),
      (error) => report('errorProcess', failureMessage(error)),
    );
  };
