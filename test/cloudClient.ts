import { deleteApp, initializeApp, setLogLevel } from 'firebase/app';
import { connectAuthEmulator, createUserWithEmailAndPassword, getAuth } from 'firebase/auth';
import { connectDatabaseEmulator, forceWebSockets, get, getDatabase, ref } from 'firebase/database';
import { connectFunctionsEmulator, getFunctions } from 'firebase/functions';
import { connectStorageEmulator, getStorage } from 'firebase/storage';

import { buildCorvaneProcessor } from '@/processor/buildCorvaneProcessor';
import type { ProcessorArgs } from '@/processor/types';
import type { AppStateSetup } from '@/shell/appState/state';
import type { FirebaseServices } from '@/shell/platform/firebase';

import { startCloud } from '../cloud/server';

import { makeStore } from './makeStore';

/** Of all members that tests register. */
export const PASSWORD = 'secreta88';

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
    /** Registers a member, who is then signed in; gives the id. */
    register: async (email: string) =>
      (await createUserWithEmailAndPassword(auth, email, PASSWORD)).user.uid,
    /** The cloud answers in order: after this, all that was asked before has been answered. */
    answered: async () => {
      await get(ref(database, 'projects/proj/data/Configuracion/none'));
      await new Promise(setImmediate);
    },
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
  const store = makeStore({ projectId: 'proj', buildOrders: { pages } });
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
