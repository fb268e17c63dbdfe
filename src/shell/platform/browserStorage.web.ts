/** Lasts as long as the page. */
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

/** Some browsers refuse any site data, others take none in a private window. */
function check(storage: Storage) {
  if (storage.length > 0) return;
  storage.setItem('room', '');
  storage.removeItem('room');
}

/** Who keeps nothing can shop, too: only the next start knows nothing of it. */
for (const name of ['localStorage', 'sessionStorage'] as const) {
  try {
    check(globalThis[name]);
  } catch {
    Object.defineProperty(globalThis, name, { value: pageStorage() });
  }
}

const NOTES = /^firebase:(previous_websocket_failure|host:)/;
const { setItem } = Storage.prototype;
/** The database's client notes each connection first, and would open none in a full browser. */
Storage.prototype.setItem = function (key, text) {
  try {
    setItem.call(this, key, text);
  } catch (error) {
    if (!NOTES.test(key)) throw error;
  }
};
