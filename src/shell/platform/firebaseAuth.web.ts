import type { FirebaseApp } from 'firebase/app';
import {
  browserLocalPersistence,
  browserSessionPersistence,
  indexedDBLocalPersistence,
  initializeAuth,
} from 'firebase/auth';

import { startWithKeptSession } from './keptSession';

const persistence = [indexedDBLocalPersistence, browserLocalPersistence, browserSessionPersistence];

/** Only a sign-in loads what its popup needs: named here, it would come first at every start. */
export const makeAuth = (app: FirebaseApp) =>
  startWithKeptSession(initializeAuth(app, { persistence }));
