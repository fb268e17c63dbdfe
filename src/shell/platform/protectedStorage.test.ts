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

/** The phone's own layer, as a start of the app loads it. */
function start(): KeyValueStorage {
  let storage: KeyValueStorage | undefined;
  jest.isolateModules(() => {
    storage = jest.requireActual<Layer>('./protectedStorage.ts').protectedStorage;
  });
  return storage!;
}

test('a phone that was restored without its key has no secrets, and keeps new ones', async () => {
  await start().setItem('tokens', '{"app":"señal"}');
  expect(await start().getItem('tokens')).toBe('{"app":"señal"}');
  expect([...mockTexts.values()].join()).not.toContain('app');

  mockKeys.clear();
  const restored = start();
  expect(await restored.getItem('tokens')).toBeNull();
  await restored.setItem('tokens', '{}');
  expect(await restored.getItem('tokens')).toBe('{}');
});

test('a key that cannot be read while the phone is locked is asked for again', async () => {
  await start().setItem('tokens', '{}');
  const woken = start();
  mockIsLocked = true;
  await expect(woken.getItem('tokens')).rejects.toThrow('not allowed');
  mockIsLocked = false;
  expect(await woken.getItem('tokens')).toBe('{}');
});
