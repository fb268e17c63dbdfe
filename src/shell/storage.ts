import AsyncStorage from '@react-native-async-storage/async-storage';

import type { KeyValueStorage } from './appState/state';
import { protectedStorage } from './platform/protectedStorage';

/** Whether to encrypt an entry, because it contains tokens, service keys or the member's data. */
const isSecret = (key: string) => /^(sessiontokens|customBaseInputs|memberinfo):/.test(key);

const queues = new Map<string, Promise<unknown>>();

/** Runs a key's operations one by one: otherwise a slow encryption could overwrite a newer text. */
function queued<T>(key: string, operation: () => Promise<T>): Promise<T> {
  const result = Promise.allSettled([queues.get(key)]).then(operation);
  queues.set(key, result);
  return result;
}

export const asyncStorageGet = (key: string): Promise<string | null> =>
  isSecret(key) ? queued(key, () => protectedStorage.getItem(key)) : AsyncStorage.getItem(key);

export const asyncStorageSet = (key: string, text: string): Promise<void> =>
  isSecret(key)
    ? queued(key, () => protectedStorage.setItem(key, text))
    : AsyncStorage.setItem(key, text);

export const asyncStorageRemove = (key: string): Promise<void> =>
  isSecret(key)
    ? queued(key, () => protectedStorage.removeItem(key))
    : AsyncStorage.removeItem(key);

export const deviceStorage: KeyValueStorage = {
  getItem: asyncStorageGet,
  setItem: asyncStorageSet,
  removeItem: asyncStorageRemove,
};
