import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { deleteApp, initializeApp } from 'firebase/app';
import { connectDatabaseEmulator, getDatabase } from 'firebase/database';

import { withCredentials } from '@/definition/credentials';
import type { AppProcessRecord, BuildOrders } from '@/definition/types';
import { executeAppProcess } from '@/functions/processes/executeAppProcess';
import { buildCorvaneProcessor } from '@/processor/buildCorvaneProcessor';
import { SPECIAL_CALLBACK_NAMES } from '@/processor/evaluator/specialCallbackNames';
import type { Callable, FunctionsDefinitions, Processor } from '@/processor/types';
import { appStateCreateStoreWidthoutInitialize } from '@/shell/appState/createStore';
import type { AppStateStore } from '@/shell/appState/state';
import { buildSettings } from '@/shell/buildSettings';
import type { FirebaseServices } from '@/shell/platform/firebase';

import type { Account } from './accounts';
import { refuse } from './callables';
import { isStaff } from './databaseRules';
import { isRecord } from './databaseTree';
import { buildProcessFunctions } from './processFunctions';
import type { Cloud } from './types';

interface Answer {
  callbackKey?: string;
  returnData?: unknown;
}
interface ProcessRun {
  store: AppStateStore;
  processor: Processor;
  process: AppProcessRecord;
  inputs: Record<string, unknown>;
  callables: FunctionsDefinitions;
  appProcessId: string;
}

const LONGEST_RUN = 30_000;
const DEFINITION = join(__dirname, '../generated/buildOrders.json');

/** Reads the file at each call, so that a process can be changed while the cloud is running. */
function readDefinition(cloudAddress: string): BuildOrders {
  if (!existsSync(DEFINITION)) {
    throw new Error('The app definition is missing: run "npm run definition"');
  }
  const text = readFileSync(DEFINITION, 'utf8');
  const { cloud } = JSON.parse(text) as { cloud: string };
  const definition = JSON.parse(text.replaceAll(cloud, cloudAddress)) as BuildOrders;
  const { functions, appProcesses, apis } = withCredentials(definition);
  return { functions, appProcesses, apis };
}

const noStorage = {
  getItem: async () => null,
  setItem: async () => undefined,
  removeItem: async () => undefined,
};

/** Replaces Firebase Auth for the runtime. The cloud has already authenticated the caller. */
function authOf(caller: Account | undefined) {
  const currentUser = caller ? { ...caller, uid: caller.localId } : null;
  const onAuthStateChanged = (report: (user: unknown) => void) => {
    report(currentUser);
    return () => undefined;
  };
  const beforeAuthStateChanged = () => () => undefined;
  return { currentUser, onAuthStateChanged, beforeAuthStateChanged };
}

/** Resolves with the first answer of the process, or with {} if there is none in time. */
function answerOf({ store, processor, process, inputs, callables, appProcessId }: ProcessRun) {
  return new Promise<Answer>((resolve) => {
    const timer = setTimeout(() => resolve({}), LONGEST_RUN);
    const answers = Object.keys(process.callbacks ?? {}).map((callbackKey) => {
      const reply: Callable = ({ entryVars: { returnData } }) => {
        clearTimeout(timer);
        resolve({ callbackKey, returnData });
      };
      return [SPECIAL_CALLBACK_NAMES.PREFIX + callbackKey, reply] as const;
    });
    void executeAppProcess(callables)({
      store,
      processor,
      appProcessId,
      entryVars: inputs,
      functionsFromAppProcessCallbacksCallbacks: Object.fromEntries(answers),
    });
  });
}

/** Makes sure that members add cards only to their own customer record at the card service. */
function checkCustomer(inputs: Record<string, unknown>, { root }: Processor) {
  const own = root.userInfo?.customData?.conektaID;
  if ('Conekta_ID' in inputs && (!own || inputs.Conekta_ID !== own)) {
    throw refuse('PERMISSION_DENIED', 'Cards are added to the own customer only');
  }
}

/** Only the staff may run processes that the app never calls: some send SMS at the store's cost. */
function checkCaller(appProcessId: string, { functions }: BuildOrders, isFromStaff: boolean) {
  const isOfApp = Object.values(functions ?? {}).some(
    ({ appProcessDetails }) => appProcessDetails?.id === appProcessId,
  );
  if (!isOfApp && !isFromStaff) throw refuse('PERMISSION_DENIED', 'The process is the staff’s');
}

/**
 * Runs the processes that the app definition marks for the cloud. They use the same runtime as in
 * the app, but have full access to the database.
 */
export function openProcessRunner(cloud: Cloud) {
  const app = initializeApp({ projectId: cloud.projectId }, `processes of ${cloud.address}`);
  const { hostname, port, host } = new URL(cloud.address);
  const database = getDatabase(app, `http://${host}?ns=processes`);
  connectDatabaseEmulator(database, hostname, Number(port), { mockUserToken: cloud.ownerKey });

  async function run(request: Record<string, unknown>, caller?: Account): Promise<Answer> {
    const { entryVars, apiBaseInputs, isDevelopment } = request;
    const appProcessId = String(request.appProcessId);
    const buildOrders = readDefinition(cloud.address);
    const process = buildOrders.appProcesses?.[appProcessId];
    if (!process?.runingOnCloud) throw refuse('NOT_FOUND', `No process ${appProcessId}`, 404);
    checkCaller(appProcessId, buildOrders, isStaff(cloud.database.root, caller?.localId ?? ''));

    const callables = buildProcessFunctions(
      isRecord(apiBaseInputs) ? apiBaseInputs : {},
      !!isDevelopment,
    );
    const store = appStateCreateStoreWidthoutInitialize({
      appId: buildSettings.appId,
      projectId: buildSettings.projectId,
      buildOrders,
      functions: { areEnabled: true, definitions: callables },
      localStorage: noStorage,
    });
    const services = { auth: () => authOf(caller), database: () => database };
    const processor = await buildCorvaneProcessor({
      store,
      firebase: services as never as FirebaseServices,
      dispatch: () => undefined,
      alert: (title, message) => console.warn(process.name, title, message),
      isInDevelopment: !!isDevelopment,
      getApplicationState: () => ({ bottomMenuFlagsByPage: {} }) as never,
      platformOS: 'web',
      getLanguageLocale: () => 'es_MX',
      requestDevEnvVariableFromNetwork: async () => undefined,
    });
    try {
      const inputs = isRecord(entryVars) ? entryVars : {};
      checkCustomer(inputs, processor);
      return await answerOf({ store, processor, process, inputs, callables, appProcessId });
    } finally {
      processor.destroy();
    }
  }

  return { run, close: () => deleteApp(app) };
}
