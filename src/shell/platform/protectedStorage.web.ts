import type { KeyValueStorage } from '@/shell/appState/state';

const PREFIX = 'protected:';

const done = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** The key is kept in IndexedDB and cannot be exported, so no script can read it. */
async function loadKey() {
  const algorithm = { name: 'AES-GCM', length: 256 };
  const fresh = await crypto.subtle.generateKey(algorithm, false, ['encrypt', 'decrypt']);
  const opening = indexedDB.open('protected');
  opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
  const keys = (await done(opening)).transaction('keys', 'readwrite').objectStore('keys');
  // From here on, only await requests to `keys`: any other `await` could end the transaction.
  const old: CryptoKey | undefined = await done(keys.get('main'));
  if (!old) await done(keys.put(fresh, 'main'));
  return old ?? fresh;
}

let key: Promise<CryptoKey> | undefined;
const getKey = () => (key ??= loadKey());

const toText = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes));
const toBytes = (text: string) => Uint8Array.from(atob(text), (sign) => sign.charCodeAt(0));

const encrypted: KeyValueStorage = {
  async getItem(name) {
    const [iv, hidden] = (localStorage.getItem(PREFIX + name) ?? '').split('.');
    if (!iv || !hidden) return null;
    const ownKey = await getKey();
    try {
      const algorithm = { name: 'AES-GCM', iv: toBytes(iv) };
      return new TextDecoder().decode(
        await crypto.subtle.decrypt(algorithm, ownKey, toBytes(hidden)),
      );
    } catch {
      return null; // the browser may have deleted the key, but not the text
    }
  },
  async setItem(name, text) {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const bytes = new TextEncoder().encode(text);
    const hidden = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await getKey(), bytes);
    localStorage.setItem(PREFIX + name, `${toText(iv)}.${toText(new Uint8Array(hidden))}`);
  },
  async removeItem(name) {
    localStorage.removeItem(PREFIX + name);
  },
};

const texts = new Map<string, string>();
const untilReload: KeyValueStorage = {
  getItem: async (name) => texts.get(name) ?? null,
  setItem: async (name, text) => void texts.set(name, text),
  removeItem: async (name) => void texts.delete(name),
};

// Browsers can only encrypt on secure pages. On others, such as a local server that is opened on a
// phone, the data is only kept until a reload.
export const protectedStorage = globalThis.isSecureContext ? encrypted : untilReload;
