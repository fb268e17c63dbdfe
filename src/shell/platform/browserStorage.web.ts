/** Keeps data in memory, until the page is closed or reloaded. */
function pageStorage(): Storage {
  const texts = new Map<string, string>();
  return {
    get length() {
      return texts.size;
    },
    key: (index) => [...texts.keys()][index] ?? null,
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, String(text)),
    removeItem: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  };
}

/**
 * Throws if nothing can be stored, as in some private windows. Does not test storage that already
 * has entries: it works, but may be full.
 */
function checkWritable(storage: Storage) {
  if (storage.length > 0) return;
  storage.setItem('room', '');
  storage.removeItem('room');
}

/**
 * Falls back to in-memory storage if the browser blocks site data. The shop works, but forgets
 * everything on reload.
 */
for (const name of ['localStorage', 'sessionStorage'] as const) {
  try {
    checkWritable(globalThis[name]);
  } catch {
    Object.defineProperty(globalThis, name, { value: pageStorage() });
  }
}

const CONNECTION_NOTES = /^firebase:(previous_websocket_failure|host:)/;
const { setItem } = Storage.prototype;
/**
 * Ignores errors when Firebase saves notes about its connection. Otherwise the database could not
 * connect while storage is full.
 */
Storage.prototype.setItem = function (key, text) {
  try {
    setItem.call(this, key, text);
  } catch (error) {
    if (!CONNECTION_NOTES.test(key)) throw error;
  }
};
