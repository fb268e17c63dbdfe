import AsyncStorage from '@react-native-async-storage/async-storage';
import type { FirebaseApp } from 'firebase/app';

import type { KeyValueStorage } from '@/shell/appState/state';
import { makeAuth } from '@/shell/platform/firebaseAuth';

interface Auth {
  persistence: KeyValueStorage;
}

jest.mock('firebase/auth', () => ({
  getReactNativePersistence: (storage: KeyValueStorage) => storage,
  initializeAuth: (_: FirebaseApp, { persistence }: Auth) => ({
    persistence,
    authStateReady: async () => undefined,
  }),
}));

test('a session continues even if the phone has no space to save it again', async () => {
  const { persistence: sessions } = makeAuth({} as FirebaseApp) as unknown as Auth;
  await sessions.setItem('user', 'Ana');
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('full'));
  await sessions.setItem('user', 'Ana, an hour later');
  expect(await sessions.getItem('user')).toBe('Ana');
  await sessions.removeItem('user');
  expect(await sessions.getItem('user')).toBeNull();
});
