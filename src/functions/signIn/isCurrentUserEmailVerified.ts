import type { CallableArgs } from '@/processor/types';

import { appIdsOf } from './appIds';
import type { EmailChecks } from './emailChecks';

export const buildCallableIsCurrentUserEmailVerified =
  ({ checkInLocalIfUserEmailVerified, checkInHostIfAuthUserEmailIsValidated }: EmailChecks) =>
  async (args: CallableArgs) => {
    const { callbacks, executeProcesses, functionId, processor } = args;
    const { firebase, isInDevelopment } = processor.root;
    const user = firebase.auth().currentUser;
    if (!user) {
      void executeProcesses(undefined, callbacks.userIsNotLoggedIn);
      return;
    }
    const { projectId, appId } = appIdsOf(args);
    const isVerified = isInDevelopment
      ? await checkInLocalIfUserEmailVerified(user.uid, projectId)
      : await checkInHostIfAuthUserEmailIsValidated(appId);
    if (!isVerified) void executeProcesses(functionId, callbacks.isNotVerified);
    else
      void executeProcesses(functionId, callbacks.isVerified, isInDevelopment ? undefined : user);
  };
