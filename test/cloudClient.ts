import { deleteApp, initializeApp, setLogLevel } from 'firebase/app';
import {
  connectAuthEmulator,
  createUserWithEmailAndPassword,
  initializeAuth,
  inMemoryPersistence,
  signInWithEmailAndPassword,
} from 'firebase/auth';
import { connectDatabaseEmulator, forceWebSockets, get, getDatabase, ref } from 'firebase/database';
import { connectFunctionsEmulator, getFunctions, httpsCallable } from 'firebase/functions';
import { connectStorageEmulator, getStorage } from 'firebase/storage';

import type { FirebaseServices } from '@/shell/platform/firebase';

import { dataPath } from '../cloud/dataPath';
import { startCloud } from '../cloud/server';
import type { CloudOptions } from '../cloud/server';

/** Of all members that tests register. */
export const PASSWORD = 'secreta88';

forceWebSockets();
setLogLevel('silent'); // refusals are part of the tests

let phones = 0;

/** One more phone, with the client library that the app uses. */
function connectPhone(port: number) {
  const settings = { apiKey: 'local', projectId: 'velmora-local', storageBucket: 'velmora-local' };
  const app = initializeApp(settings, `phone-${++phones}`);
  const auth = initializeAuth(app, { persistence: inMemoryPersistence });
  const [database, functions, storage] = [getDatabase(app), getFunctions(app), getStorage(app)];
  connectAuthEmulator(auth, `http://127.0.0.1:${port}`, { disableWarnings: true });
  connectDatabaseEmulator(database, '127.0.0.1', port);
  connectFunctionsEmulator(functions, '127.0.0.1', port);
  connectStorageEmulator(storage, '127.0.0.1', port);
  const close = async () => {
    await auth.signOut(); // ends the renewal of its tokens, which would keep the test running
    await deleteApp(app);
  };
  return { auth, database, functions, storage, close };
}

/** A cloud and a phone for all tests of a file, which closes them. */
export async function startCloudAndClient() {
  const cloud = await startCloud();
  const { auth, database, functions, storage, close } = connectPhone(cloud.port);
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
      await close();
      await cloud.close();
    },
  };
}

/** What comes of the work when so much time passes. */
export async function afterTime<Result>(milliseconds: number, work: () => Promise<Result>) {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  try {
    const working = work();
    await new Promise(setImmediate); // newer Nodes read even an address full of data a moment later
    await jest.advanceTimersByTimeAsync(milliseconds);
    return await working;
  } finally {
    jest.useRealTimers();
  }
}

const closeAfterTest: (() => Promise<unknown>)[] = [];
afterEach(async () => {
  for (const close of closeAfterTest.splice(0).reverse()) await close();
});

/** A cloud of this test alone, gone at its end. */
export async function testCloud(options?: CloudOptions) {
  const cloud = await startCloud(options);
  closeAfterTest.push(cloud.close);
  return cloud;
}

/** A phone of this test alone; with the name of a demo member, signed in. */
export async function testClient({ port }: { port: number }, member?: string) {
  const { auth, database, functions, storage, close } = connectPhone(port);
  closeAfterTest.push(close);
  if (member) await signInWithEmailAndPassword(auth, `${member}@velmora.test`, 'velmora1');
  return {
    auth,
    storage,
    /** A place in the store's data. */
    at: (path: string) => ref(database, dataPath(path)),
    call: async (name: string, data?: unknown) =>
      (await httpsCallable(functions, name)(data)).data as Record<string, unknown>,
  };
}
