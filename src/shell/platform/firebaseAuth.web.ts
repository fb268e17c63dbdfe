import type { FirebaseApp } from 'firebase/app';
import {
  browserLocalPersistence,
  browserSessionPersistence,
  indexedDBLocalPersistence,
  initializeAuth,
  type Persistence,
} from 'firebase/auth';

import { restoreStoredSession } from './storedSession';

const Database = indexedDBLocalPersistence as unknown as new () => {
  _set(key: string, session: unknown): Promise<void>;
};

/** Ignores write errors: Firebase saves the session at every start, and signs out if that fails. */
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

/**
 * Sets no `popupRedirectResolver`, because its code would then load at every start. The sign-in
 * functions pass it instead.
 */
export const makeAuth = (app: FirebaseApp) =>
  restoreStoredSession(initializeAuth(app, { persistence }));
