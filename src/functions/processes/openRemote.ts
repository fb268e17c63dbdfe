import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';

import {
  buildCloudMessage,
  findRefusal,
  NO_TOKENS,
  TARGET_CHECKS,
  type SendCloudMessage,
} from './cloudMessage';

/** Starts a process in another app, on the devices where the given member has that app open. */
export const buildCallableOpenRemote = (send: SendCloudMessage) => async (args: CallableArgs) => {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const refuse = (text?: string) => void executeProcesses(functionId, callbacks.onError, text);

  const refusal = findRefusal(TARGET_CHECKS, entryVars);
  if (refusal) return refuse(refusal);
  const message = await buildCloudMessage(args);
  try {
    const answer = await send({ ...message, sendToAll: false, isOpenRemote: true });
    if (answer.success !== true) return refuse(answer.message);
    if (answer.noTokensToSend) return refuse(NO_TOKENS);
    return void executeProcesses(undefined, callbacks.onSuccess);
  } catch (error) {
    return refuse(failureText(error));
  }
};
