import type { AppProcessRecord } from '@/definition/types';
import { alertInDevelopment } from '@/functions/logic/faults';
import type { CallableArgs, FunctionsDefinitions } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { failureMessage, failureText } from '@/shell/textForms';
import { getValueByPathFromUnknown, jsonStringifyRecursive } from '@/shell/values';

import type { ApiBaseInputs } from './apiBaseInputs';
import {
  buildFunctionCallerFromCallbacks,
  executeAppProcess,
  functionIsAppProcessFunction,
} from './executeAppProcess';

interface CloudAnswer {
  callbackKey?: string;
  returnData?: unknown;
  newApiBaseInputs?: ApiBaseInputs;
}

interface Options {
  getApiBaseInputs: (appId: string) => Promise<ApiBaseInputs>;
  setApiBaseInputs: (appId: string, inputs: ApiBaseInputs) => Promise<unknown>;
  functionDefinitions: FunctionsDefinitions;
  /** Replaces the backend in tests of processes that run in the cloud. */
  overwriteExecuteOnCloud?: (request: Record<string, unknown>) => Promise<unknown>;
}

function findProcess(functionId: string, store: AppStateStore) {
  const { buildOrders } = store.getState();
  if (!buildOrders) throw new Error('A build orders is required to run app processes');
  const { functions, appProcesses } = buildOrders;
  if (!functions) throw new Error('Execute an app process requires functions to be declared');
  const record = functions[functionId];
  if (!record) throw new Error('No process function found');
  if (!functionIsAppProcessFunction(record)) {
    throw new Error('The app process function should be of type appProcess');
  }
  if (!appProcesses) {
    throw new Error('To execute an app process, buildOrders require appProcesses object');
  }
  const id = record.appProcessDetails?.id;
  const process = getValueByPathFromUnknown(appProcesses, [String(id)]);
  if (!id || !process) throw new Error(`No app process found with id ${id}`);
  return { id, runsOnCloud: (process as AppProcessRecord).runingOnCloud === true };
}

function runOnDevice(appProcessId: string, args: CallableArgs, catalogue: FunctionsDefinitions) {
  const { functionId, callbacks, processor, lastFunctionsOutputs, controlCallerId, store } = args;
  void executeAppProcess(catalogue)({
    functionsFromAppProcessCallbacksCallbacks: buildFunctionCallerFromCallbacks(
      functionId,
      callbacks,
      processor,
      lastFunctionsOutputs,
      controlCallerId,
      store,
    ),
    processor,
    entryVars: args.entryVars,
    appProcessId,
    eventOutputs: args.eventOutputs,
    store,
  });
}

async function askCloud(appProcessId: string, args: CallableArgs, options: Options) {
  const { functionId, controlCallerId, entryVars, processor, store } = args;
  const { root } = processor;
  const { projectId, appId } = store.getState();
  const developmentUserId = root.firebase.auth().currentUser?.uid ?? null;
  const askBackend = options.overwriteExecuteOnCloud ?? root.cloud.executeAppProcessCloud;
  const answer = (await askBackend({
    projectId,
    appId,
    functionId,
    controlCallerId,
    entryVars: JSON.parse(jsonStringifyRecursive(entryVars)),
    appProcessId,
    apiBaseInputs: await options.getApiBaseInputs(appId),
    isDevelopment: root.isInDevelopment,
    developmentUserId,
  })) as CloudAnswer | null | undefined;
  if (answer?.newApiBaseInputs) await options.setApiBaseInputs(appId, answer.newApiBaseInputs);
  return answer;
}

async function runOnCloud(appProcessId: string, args: CallableArgs, options: Options) {
  const { functionId, callbacks, executeProcesses, processor } = args;
  try {
    const answer = await askCloud(appProcessId, args, options);
    if (!answer?.callbackKey) return;
    void executeProcesses(functionId, callbacks[answer.callbackKey], answer.returnData);
  } catch (error) {
    const message = failureMessage(error);
    console.error(`${functionId} got no answer from the cloud: ${failureText(error)}`);
    alertInDevelopment(processor, 'Error calling cloud', message);
    if (callbacks.onError) void executeProcesses(functionId, callbacks.onError, message);
  }
}

/** Starts a process without waiting for it. The step's callbacks run when the process answers. */
export const appProcessBuilder = (options: Options) => (args: CallableArgs) => {
  const { id, runsOnCloud } = findProcess(args.functionId, args.store);
  if (runsOnCloud) void runOnCloud(id, args, options);
  else runOnDevice(id, args, options.functionDefinitions);
};
