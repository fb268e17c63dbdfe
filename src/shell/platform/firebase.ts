import { initializeApp } from 'firebase/app';
import { connectAuthEmulator, type Auth } from 'firebase/auth';
import {
  connectDatabaseEmulator,
  forceWebSockets,
  getDatabase,
  type Database,
} from 'firebase/database';
import { connectFunctionsEmulator, getFunctions, type Functions } from 'firebase/functions';
import type { FirebaseStorage } from 'firebase/storage';

import { buildSettings } from '@/shell/buildSettings';

import { makeAuth } from './firebaseAuth';
import { messaging, type Messaging } from './messaging';

export interface FirebaseServices {
  auth(): Auth;
  database(): Database;
  functions(): Functions;
  storage(): Promise<FirebaseStorage>;
  messaging(): Messaging;
}

const { hosts, firebase } = buildSettings;
const given = Object.fromEntries(Object.entries(firebase).filter(([, value]) => value !== ''));
const app = initializeApp(given);

// Turns off long polling, which browsers would try after a failure, but the local cloud lacks.
if (hosts.database) forceWebSockets();

const auth = makeAuth(app);
auth.languageCode = 'es'; // the language of Firebase's e-mails
const database = getDatabase(app);
const functions = getFunctions(app);

const at = (host: string): [string, number] => {
  const [name = '', port] = host.split(':');
  return [name, Number(port)];
};
if (hosts.auth) connectAuthEmulator(auth, `http://${hosts.auth}`, { disableWarnings: true });
if (hosts.database) connectDatabaseEmulator(database, ...at(hosts.database));
if (hosts.functions) connectFunctionsEmulator(functions, ...at(hosts.functions));

let storage: FirebaseStorage | undefined;

/** Loads the file storage lazily, because only shoppers who upload a picture need it. */
async function openStorage() {
  const { connectStorageEmulator, getStorage } = await import('firebase/storage');
  if (storage) return storage;
  storage = getStorage(app);
  // Reports an error after 30 seconds. By default, Firebase would retry for ten minutes.
  storage.maxUploadRetryTime = 30_000;
  storage.maxOperationRetryTime = 30_000;
  if (hosts.storage) connectStorageEmulator(storage, ...at(hosts.storage));
  return storage;
}

export const firebaseServices: FirebaseServices = {
  auth: () => auth,
  database: () => database,
  functions: () => functions,
  storage: openStorage,
  messaging: () => messaging,
};
