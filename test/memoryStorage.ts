import type { KeyValueStorage } from '@/shell/appState/state';

/** Storage in memory. `saved` contains what the next start of the app would find. */
export function makeMemoryStorage(saved: Record<string, string> = {}) {
  const storage: KeyValueStorage = {
    getItem: async (key) => saved[key] ?? null,
    setItem: async (key, text) => {
      saved[key] = text;
    },
    removeItem: async (key) => {
      delete saved[key];
    },
  };
  return { saved, storage };
}
