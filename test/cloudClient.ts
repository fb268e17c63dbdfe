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

/** The password of all members that tests register. */
export const PASSWORD = 'secreta88';

forceWebSockets();
setLogLevel('silent'); // tests cause errors on purpose

let phones = 0;

/** Simulates another phone, which connects to the cloud with the same SDK as the app. */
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
    await auth.signOut(); // stops the token renewal, which would keep the test process running
    await deleteApp(app);
  };
  return { auth, database, functions, storage, close };
}

/** Starts a cloud and a phone for all tests of a file, which has to call `close` at the end. */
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
    /** Registers a member and signs her in. Returns the id. */
    register: async (email: string) =>
      (await createUserWithEmailAndPassword(auth, email, PASSWORD)).user.uid,
    /** Resolves once all earlier requests have been answered: the cloud answers in order. */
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

/** Runs `work` while this much time passes on a fake clock, and returns its result. */
export async function afterTime<Result>(milliseconds: number, work: () => Promise<Result>) {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  try {
    const working = work();
    // Lets `work` start its timers. It may read a `data:` URL first, which takes a moment.
    await new Promise(setImmediate);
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

/** Starts a cloud for one test and closes it afterwards. */
export async function testCloud(options?: CloudOptions) {
  const cloud = await startCloud(options);
  closeAfterTest.push(cloud.close);
  return cloud;
}

/** Connects a phone for one test. If `member` names a demo member, she is signed in. */
export async function testClient({ port }: { port: number }, member?: string) {
  const { auth, database, functions, storage, close } = connectPhone(port);
  closeAfterTest.push(close);
  if (member) await signInWithEmailAndPassword(auth, `${member}@velmora.test`, 'velmora1');
  return {
    auth,
    storage,
    /** A reference to a path in the store's data. */
    at: (path: string) => ref(database, dataPath(path)),
    call: async (name: string, data?: unknown) =>
      (await httpsCallable(functions, name)(data)).data as Record<string, unknown>,
  };
}
