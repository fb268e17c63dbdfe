import { gcm } from '@noble/ciphers/aes.js';
import { bytesToHex, hexToBytes, managedNonce } from '@noble/ciphers/utils.js';
import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

import type { KeyValueStorage } from '@/shell/appState/state';

const KEY_NAME = 'protectedStorageKey';
const PREFIX = 'protected:';

/** Keeps the key readable while the phone is locked, as push messages can wake the app then. */
const READABLE = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/**
 * Loads the encryption key from the system's key store, or creates it on the first start. The
 * encrypted texts are too long for the key store, so they are in `AsyncStorage`.
 */
async function loadCipher() {
  const kept = await SecureStore.getItemAsync(KEY_NAME, READABLE);
  if (kept) return managedNonce(gcm)(hexToBytes(kept));
  const fresh = crypto.getRandomValues(new Uint8Array(32));
  await SecureStore.setItemAsync(KEY_NAME, bytesToHex(fresh), READABLE);
  return managedNonce(gcm)(fresh);
}

let cipher: ReturnType<typeof loadCipher> | undefined;
const getCipher = () =>
  (cipher ??= loadCipher().catch((error) => {
    cipher = undefined; // so that the next call tries to read the key again
    throw error;
  }));

export const protectedStorage: KeyValueStorage = {
  async getItem(key) {
    const text = await AsyncStorage.getItem(PREFIX + key);
    if (text === null) return null;
    const ownCipher = await getCipher();
    try {
      return new TextDecoder().decode(ownCipher.decrypt(hexToBytes(text)));
    } catch {
      return null; // a backup restored on another phone has the text, but not the key
    }
  },
  async setItem(key, text) {
    const hidden = (await getCipher()).encrypt(new TextEncoder().encode(text));
    await AsyncStorage.setItem(PREFIX + key, bytesToHex(hidden));
  },
  removeItem: (key) => AsyncStorage.removeItem(PREFIX + key),
};
