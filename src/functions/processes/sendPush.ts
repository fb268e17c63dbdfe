import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import {
  copyPropsIfDefined,
  valueIsConstant,
  valueIsOneOfAssertions,
  valueIsString,
} from '@/shell/values';

import {
  buildCloudMessage,
  findRefusal,
  isTextOrNone,
  NO_TOKENS,
  TARGET_CHECKS,
  type Check,
  type SendCloudMessage,
} from './cloudMessage';

const isVisibility = valueIsOneOfAssertions(
  [undefined, 'public', 'private', 'secret'].map(valueIsConstant),
);

const CHECKS: readonly Check[] = [
  ...TARGET_CHECKS,
  ['title', valueIsString, 'Invalid notification title'],
  ['body', valueIsString, 'Invalid notification body'],
  ['androidVisibility', isVisibility, 'Invalid android visibility'],
];
const PICTURE_CHECKS: readonly Check[] = [
  ['largeIconUrl', isTextOrNone, 'Invalid android largeIconUrl'],
  ['bigPictureUrl', isTextOrNone, 'Invalid android bigPictureUrl'],
];

const OPTIONAL = ['androidVisibility', 'largeIconUrl', 'bigPictureUrl'];

/** Sends a notification to members of another app. Pressing it starts a process of that app. */
export const buildCallableSendPush =
  (isDevelopment: boolean, send: SendCloudMessage) => async (args: CallableArgs) => {
    const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
    const refuse = (text?: string) => void executeProcesses(functionId, callbacks.onError, text);

    const refusal = findRefusal(CHECKS, entryVars);
    if (refusal) return refuse(refusal);
    const message = await buildCloudMessage(args);
    const pictureRefusal = findRefusal(PICTURE_CHECKS, entryVars);
    if (pictureRefusal) return refuse(pictureRefusal);

    const request = {
      ...message,
      title: entryVars.title as string,
      body: entryVars.body as string,
      displayNotification: true,
      usesChronometer: Boolean(entryVars.usesChronometer),
      vibrate: Boolean(entryVars.vibrate),
    };
    copyPropsIfDefined(entryVars, request, OPTIONAL);
    try {
      const answer = await send(request);
      if (answer.success !== true) return refuse(answer.message);
      if (isDevelopment && answer.noTokensToSend) return processor.root.alert('Warning', NO_TOKENS);
      return void executeProcesses(undefined, callbacks.onSuccess);
    } catch (error) {
      return refuse(failureText(error));
    }
  };
