import { gcm } from '@noble/ciphers/aes.js';
import { bytesToHex, hexToBytes, managedNonce } from '@noble/ciphers/utils.js';
import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

import type { KeyValueStorage } from '@/shell/appState/state';

const KEY_NAME = 'protectedStorageKey';
const PREFIX = 'protected:';

/** The system's key store takes short values only: it keeps the key, the texts lie beside. */
async function loadKey() {
  const kept = await SecureStore.getItemAsync(KEY_NAME);
  if (kept) return hexToBytes(kept);
  const fresh = crypto.getRandomValues(new Uint8Array(32));
  await SecureStore.setItemAsync(KEY_NAME, bytesToHex(fresh));
  return fresh;
}

let cipher: Promise<ReturnType<ReturnType<typeof managedNonce<typeof gcm>>>> | undefined;
const getCipher = () => (cipher ??= loadKey().then((key) => managedNonce(gcm)(key)));

export const protectedStorage: KeyValueStorage = {
  async getItem(key) {
    const text = await AsyncStorage.getItem(PREFIX + key);
    if (text === null) return null;
    const ownCipher = await getCipher();
    try {
      return new TextDecoder().decode(ownCipher.decrypt(hexToBytes(text)));
    } catch {
      return null; // a restored backup brings the text to a phone that never had its key
    }
  },
  async setItem(key, text) {
    const hidden = (await getCipher()).encrypt(new TextEncoder().encode(text));
    await AsyncStorage.setItem(PREFIX + key, bytesToHex(hidden));
  },
  removeItem: (key) => AsyncStorage.removeItem(PREFIX + key),
};
