import type { FirebaseApp } from 'firebase/app';
import {
  browserLocalPersistence,
  browserSessionPersistence,
  indexedDBLocalPersistence,
  initializeAuth,
  type Persistence,
} from 'firebase/auth';

import { startWithKeptSession } from './keptSession';

const Database = indexedDBLocalPersistence as unknown as new () => {
  _set(key: string, session: unknown): Promise<void>;
};

/** Every start writes the session again: in a full browser that must not end it. */
class Sessions extends Database {
  override _set(key: string, session: unknown) {
    return super._set(key, session).catch(() => undefined);
  }
}

const persistence = [
  Sessions as unknown as Persistence,
  browserLocalPersistence,
  browserSessionPersistence,
];

/** Only a sign-in loads what its popup needs: named here, it would come first at every start. */
export const makeAuth = (app: FirebaseApp) =>
  startWithKeptSession(initializeAuth(app, { persistence }));
