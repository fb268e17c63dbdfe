import { deleteApp, initializeApp, setLogLevel } from 'firebase/app';
import { connectAuthEmulator, getAuth } from 'firebase/auth';
import { connectDatabaseEmulator, forceWebSockets, getDatabase } from 'firebase/database';
import { connectFunctionsEmulator, getFunctions } from 'firebase/functions';
import { connectStorageEmulator, getStorage } from 'firebase/storage';

import { buildCorvaneProcessor } from '@/processor/buildCorvaneProcessor';
import type { ProcessorArgs } from '@/processor/types';
import { appStateCreateStoreWidthoutInitialize } from '@/shell/appState/createStore';
import type { AppStateSetup } from '@/shell/appState/state';
import type { FirebaseServices } from '@/shell/platform/firebase';

import { startCloud } from '../cloud/server';

import { makeMemoryStorage } from './memoryStorage';

/** A local cloud of its own and one phone's connection to it. */
export async function startCloudAndClient() {
  const cloud = await startCloud();
  forceWebSockets();
  setLogLevel('silent'); // refusals are part of the tests
  const app = initializeApp({ apiKey: 'test', projectId: 'velmora-local' }, cloud.url);
  const auth = getAuth(app);
  connectAuthEmulator(auth, cloud.url, { disableWarnings: true });
  const database = getDatabase(app, `http://127.0.0.1:${cloud.port}?ns=velmora-local`);
  connectDatabaseEmulator(database, '127.0.0.1', cloud.port);
  const functions = getFunctions(app);
  connectFunctionsEmulator(functions, '127.0.0.1', cloud.port);
  const storage = getStorage(app, 'gs://velmora-local');
  connectStorageEmulator(storage, '127.0.0.1', cloud.port);

  const firebase = {
    auth: () => auth,
    database: () => database,
    functions: () => functions,
    storage: async () => storage,
  } as FirebaseServices;
  return {
    cloud,
    firebase,
    close: async () => {
      await auth.signOut(); // ends the renewal of its tokens
      await deleteApp(app);
      await cloud.close();
    },
  };
}

/** The app's store, and a processor in the making, on a phone that has never run the app. */
export function startApp(
  firebase: FirebaseServices,
  pages: AppStateSetup['buildOrders']['pages'] = {},
  args: Partial<ProcessorArgs> = {},
) {
  const store = appStateCreateStoreWidthoutInitialize({
    appId: 'app',
    projectId: 'proj',
    buildOrders: { pages },
    functions: { areEnabled: true, definitions: {} },
    localStorage: makeMemoryStorage().storage,
  });
  const processor = buildCorvaneProcessor({
    store,
    firebase,
    dispatch: () => undefined,
    alert: () => undefined,
    isInDevelopment: false,
    getApplicationState: () => ({ bottomMenuFlagsByPage: {} }) as never,
    platformOS: 'android',
    getLanguageLocale: () => 'es_MX',
    requestDevEnvVariableFromNetwork: async () => undefined,
    ...args,
  });
  return { store, processor };
}
