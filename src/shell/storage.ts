import AsyncStorage from '@react-native-async-storage/async-storage';

import type { KeyValueStorage } from './appState/state';
import { protectedStorage } from './platform/protectedStorage';

/** Sign-in tokens, keys of services and who the shopper is: other programs must not read them. */
const isSecret = (key: string) => /^(sessiontokens|customBaseInputs|memberinfo):/.test(key);

const queues = new Map<string, Promise<unknown>>();

/** Encrypting takes its time: without a queue an older text could land on a newer one. */
function inOrder<T>(key: string, operation: () => Promise<T>): Promise<T> {
  const result = Promise.allSettled([queues.get(key)]).then(operation);
  queues.set(key, result);
  return result;
}

export const asyncStorageGet = (key: string): Promise<string | null> =>
  isSecret(key) ? inOrder(key, () => protectedStorage.getItem(key)) : AsyncStorage.getItem(key);

export const asyncStorageSet = (key: string, text: string): Promise<void> =>
  isSecret(key)
    ? inOrder(key, () => protectedStorage.setItem(key, text))
    : AsyncStorage.setItem(key, text);

export const asyncStorageRemove = (key: string): Promise<void> =>
  isSecret(key)
    ? inOrder(key, () => protectedStorage.removeItem(key))
    : AsyncStorage.removeItem(key);

export const deviceStorage: KeyValueStorage = {
  getItem: asyncStorageGet,
  setItem: asyncStorageSet,
  removeItem: asyncStorageRemove,
};
