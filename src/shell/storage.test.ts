import { asyncStorageGet, asyncStorageRemove, asyncStorageSet } from './storage';

const mockSaved: Record<string, string> = {};

// Simulates encryption, which takes longer for longer texts.
jest.mock('./platform/protectedStorage', () => ({
  protectedStorage: {
    getItem: async (key: string) => mockSaved[key] ?? null,
    setItem: async (key: string, text: string) => {
      if (text === 'refused') throw new Error('the key store is locked');
      await new Promise((resolve) => setTimeout(resolve, text.length));
      mockSaved[key] = text;
    },
    removeItem: async (key: string) => {
      delete mockSaved[key];
    },
  },
}));

test.each(['sessiontokens:main', 'customBaseInputs:app'])(
  'the last write to "%s" wins, and is encrypted',
  async (key) => {
    void asyncStorageSet(key, 'a long text of the first sign-in');
    void asyncStorageSet(key, 'short');
    expect(await asyncStorageGet(key)).toBe('short');
    expect(mockSaved).toEqual({ [key]: 'short' });
    expect(localStorage.getItem(key)).toBeNull();
    await expect(asyncStorageSet(key, 'refused')).rejects.toThrow('locked');
    void asyncStorageSet(key, 'again');
    expect(await asyncStorageGet(key)).toBe('again');
    await asyncStorageRemove(key);
    expect(await asyncStorageGet(key)).toBeNull();
  },
);

test('other keys are stored unencrypted', async () => {
  await asyncStorageSet('dbCache:app', '[]');
  expect(localStorage.getItem('dbCache:app')).toBe('[]');
  expect(mockSaved).toEqual({});
});
