import { generateCloudMessage } from '@/processor/cloudFunctions';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

import { buildCloudMessage, isTextOrNone, type CloudMessageAnswer } from './cloudMessage';

const isFilledText = (value: unknown) => valueIsString(value) && value !== '';

function findRefusal({ targetAppId, targetUserEmail, targetUserUid }: CallableArgs['entryVars']) {
  const appId = getValueByPathFromUnknown(targetAppId, ['appId']);
  const appProcessId = getValueByPathFromUnknown(targetAppId, ['appProcessId']);
  const isObject = typeof targetAppId === 'object' && targetAppId !== null;
  if (!isObject) return `Invalid target config ${textOf(targetAppId)}`;
  if (!isTextOrNone(targetUserEmail)) return `Invalid target user email ${textOf(targetUserEmail)}`;
  if (!isTextOrNone(targetUserUid)) return `Invalid target user uid ${textOf(targetUserUid)}`;
  if (!isFilledText(appId)) return `Invalid appId ${textOf(appId)}`;
  if (!isFilledText(appProcessId)) return `Invalid appProcessId ${textOf(appProcessId)}`;
  return undefined;
}

/**
 * Sends a process to the devices of another app's members. Each device runs the process when the
 * member next brings that app to the foreground.
 */
export async function triggerAppProcess(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const { alert, firebase } = processor.root;
  const refusal = findRefusal(entryVars);
  if (refusal) {
    alert(refusal);
    void executeProcesses(functionId, callbacks.error, refusal);
    return;
  }
  const message = await buildCloudMessage(args);
  try {
    const answer = (await generateCloudMessage(firebase.functions())({ ...message })) as
      CloudMessageAnswer | undefined;
    if (answer?.success) void executeProcesses(undefined, callbacks.success);
    else void executeProcesses(functionId, callbacks.error, answer?.message);
  } catch (error) {
    void executeProcesses(functionId, callbacks.error, error);
  }
}
