import AsyncStorage from '@react-native-async-storage/async-storage';
import type { FirebaseApp } from 'firebase/app';
import { getReactNativePersistence, initializeAuth } from 'firebase/auth';

import { restoreStoredSession } from './storedSession';

/** Ignores write errors: Firebase saves the session at every start, and signs out if that fails. */
const sessions = {
  ...AsyncStorage,
  setItem: (key: string, text: string) => AsyncStorage.setItem(key, text).catch(() => undefined),
};

/** Keeps the shopper signed in between starts. */
export const makeAuth = (app: FirebaseApp) =>
  restoreStoredSession(initializeAuth(app, { persistence: getReactNativePersistence(sessions) }));
