/** @jest-environment node */
import type { KeyValueStorage } from '@/shell/appState/state';

interface Layer {
  protectedStorage: KeyValueStorage;
}

const mockTexts = new Map<string, string>();
const mockKeys = new Map<string, string>();
let mockIsLocked = false;
jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (name: string) => mockTexts.get(name) ?? null,
  setItem: async (name: string, text: string) => void mockTexts.set(name, text),
}));
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => {
    if (mockIsLocked) throw new Error('User interaction is not allowed');
    return mockKeys.get(name) ?? null;
  },
  setItemAsync: async (name: string, key: string) => void mockKeys.set(name, key),
}));

/** Loads the phones' version of the module, as at a new start of the app. */
function start(): KeyValueStorage {
  let storage: KeyValueStorage | undefined;
  jest.isolateModules(() => {
    storage = jest.requireActual<Layer>('./protectedStorage.ts').protectedStorage;
  });
  return storage!;
}

test('a phone restored without its key reads no old secrets, but can store new ones', async () => {
  await start().setItem('tokens', '{"app":"señal"}');
  expect(await start().getItem('tokens')).toBe('{"app":"señal"}');
  expect([...mockTexts.values()].join()).not.toContain('app');

  mockKeys.clear();
  const restored = start();
  expect(await restored.getItem('tokens')).toBeNull();
  await restored.setItem('tokens', '{}');
  expect(await restored.getItem('tokens')).toBe('{}');
});

test('a key that could not be read while the phone was locked is read again later', async () => {
  await start().setItem('tokens', '{}');
  const woken = start();
  mockIsLocked = true;
  await expect(woken.getItem('tokens')).rejects.toThrow('not allowed');
  mockIsLocked = false;
  expect(await woken.getItem('tokens')).toBe('{}');
});
