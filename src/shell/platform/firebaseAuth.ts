import AsyncStorage from '@react-native-async-storage/async-storage';
import type { FirebaseApp } from 'firebase/app';
import { getReactNativePersistence, initializeAuth } from 'firebase/auth';

import { startWithKeptSession } from './keptSession';

/** Keeps the shopper signed in between starts. */
export const makeAuth = (app: FirebaseApp) =>
  startWithKeptSession(
    initializeAuth(app, { persistence: getReactNativePersistence(AsyncStorage) }),
  );
