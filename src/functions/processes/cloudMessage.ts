import { evaluateObjectOfEntryVars } from '@/processor/evaluator/evaluateObjectOfEntryVars';
import type { CallableArgs } from '@/processor/types';
import {
  copyPropsIfDefined,
  valueIsRecord,
  valueIsString,
  valueIsUndefinedOr,
  type Test,
} from '@/shell/values';

import { AppProcessIdWithParams, type TargetProcess } from './appProcessIdWithParams';

/** A message that the backend forwards to the devices of another app's members. */
export interface CloudMessageRequest {
  projectId: string;
  appId: string;
  targetUserEmail?: string;
  targetUserUid?: string;
  title: string;
  body: string;
  appProcessId: string;
  appProcessParams: Record<string, unknown>;
  displayNotification: boolean;
  sendToAll: boolean;
  isOpenRemote?: boolean;
  androidVisibility?: string;
  largeIconUrl?: string;
  bigPictureUrl?: string;
  usesChronometer?: boolean;
  vibrate?: boolean;
}

export interface CloudMessageAnswer {
  success?: boolean;
  message?: string;
  noTokensToSend?: boolean;
}

export type SendCloudMessage = (request: CloudMessageRequest) => Promise<CloudMessageAnswer>;

export const NO_TOKENS = 'The target user doesn`t have tokens to send a push notification.';

export const isTextOrNone = valueIsUndefinedOr(valueIsString);

/** An input, its validation, and the error message if it is invalid. */
export type Check = readonly [entry: string, isFine: Test, refusal: string];

export const TARGET_CHECKS: readonly Check[] = [
  ['targetAppId', AppProcessIdWithParams, 'Invalid targetAppId param'],
  ['targetUserEmail', isTextOrNone, 'Invalid target user email'],
  ['targetUserUid', isTextOrNone, 'Invalid target user uid'],
];

export const findRefusal = (checks: readonly Check[], entryVars: CallableArgs['entryVars']) =>
  checks.find(([entry, isFine]) => !isFine(entryVars[entry]))?.[2];

/** Builds a silent message that starts a process in another app, with inputs from this app. */
export async function buildCloudMessage(args: CallableArgs): Promise<CloudMessageRequest> {
  const { entryVars, processor, store, controlCallerId, lastFunctionsOutputs } = args;
  const { appId, appProcessId, appProcessParams } = entryVars.targetAppId as TargetProcess;
  const evaluator = processor.evaluateVarFactory({ controlCallerId, lastFunctionsOutputs });
  const request = {
    projectId: store.getState().projectId,
    appId,
    appProcessId,
    appProcessParams: await evaluateObjectOfEntryVars({
      evaluator,
      entryVarsObject: valueIsRecord(appProcessParams) ? appProcessParams : undefined,
    }),
    title: '',
    body: '',
    displayNotification: false,
    sendToAll: Boolean(entryVars.sendToAll),
  };
  copyPropsIfDefined(entryVars, request, ['targetUserEmail', 'targetUserUid']);
  return request;
}
