import { deleteApp, initializeApp, setLogLevel } from 'firebase/app';
import {
  connectAuthEmulator,
  inMemoryPersistence,
  initializeAuth,
  signInWithEmailAndPassword,
  signOut,
} from 'firebase/auth';
import { connectDatabaseEmulator, getDatabase, ref } from 'firebase/database';
import { connectFunctionsEmulator, getFunctions, httpsCallable } from 'firebase/functions';
import { connectStorageEmulator, getStorage } from 'firebase/storage';

import { buildSettings } from '@/shell/buildSettings';

import { startCloud } from './server';
import type { CloudOptions } from './server';

// Refusals are what many tests are about.
setLogLevel('error');

let clients = 0;
const toClose: (() => Promise<unknown>)[] = [];

afterEach(async () => {
  for (const close of toClose.splice(0).reverse()) await close();
});

/** A cloud of this test alone, gone at its end. */
export async function testCloud(options?: CloudOptions) {
  const cloud = await startCloud(options);
  toClose.push(cloud.close);
  return cloud;
}

/** One more device, with the client library that the app uses; with a member's id, signed in. */
export async function testClient({ port }: { port: number }, member?: string) {
  const settings = { apiKey: 'local', projectId: 'velmora-local', storageBucket: 'velmora-local' };
  const app = initializeApp(settings, `client-${++clients}`);
  const auth = initializeAuth(app, { persistence: inMemoryPersistence });
  const [database, functions, storage] = [getDatabase(app), getFunctions(app), getStorage(app)];
  connectAuthEmulator(auth, `http://127.0.0.1:${port}`, { disableWarnings: true });
  connectDatabaseEmulator(database, '127.0.0.1', port);
  connectFunctionsEmulator(functions, '127.0.0.1', port);
  connectStorageEmulator(storage, '127.0.0.1', port);
  // Signing out ends the renewal of tokens, which would keep the test running.
  toClose.push(() => signOut(auth).then(() => deleteApp(app)));
  if (member) await signInWithEmailAndPassword(auth, `${member}@velmora.test`, 'velmora1');
  return {
    auth,
    storage,
    /** A place in the store's data. */
    at: (path: string) => ref(database, `projects/${buildSettings.projectId}/data/${path}`),
    call: async (name: string, data?: unknown) =>
      (await httpsCallable(functions, name)(data)).data as Record<string, unknown>,
  };
}
