import { applyMiddleware, createStore, type Reducer } from 'redux';

import { stringifyActionTypes } from '@/shell/stringifyActionTypes';

import { AppStateConstants } from './constants';
import { readDatabaseCache } from './databaseCache';
import {
  appStateBuildMiddlewareFirebaseRealtimeDbCache,
  appStateBuildMiddlewareLocalStorage,
  appStateMiddlewareCleanListenersAfterRouteKeyChanges,
  databaseCacheKey,
  localDataKey,
} from './middlewares';
import { appStateBuildReducer } from './reducer';
import type { AppStateSetup, AppStateStore, AppStateStoreState, KeyValueStorage } from './state';

export const appStateCreateStoreWidthoutInitialize = (setup: AppStateSetup) =>
  createStore(
    appStateBuildReducer(setup) as Reducer<AppStateStoreState>,
    applyMiddleware(
      appStateBuildMiddlewareLocalStorage(setup.localStorage),
      appStateBuildMiddlewareFirebaseRealtimeDbCache(setup.localStorage),
      appStateMiddlewareCleanListenersAfterRouteKeyChanges,
      stringifyActionTypes,
    ),
  ) as unknown as AppStateStore;

/** Reads the local data. Backs up corrupt text, because the app's first write would replace it. */
async function readLocalData(storage: KeyValueStorage, key: string) {
  const text = await storage.getItem(key);
  if (!text) return { payload: {} };
  try {
    return { payload: JSON.parse(text) as unknown, isSaved: true };
  } catch {
    await storage.setItem(`${key}:damaged`, text).catch((error: unknown) => {
      console.error('The damaged local data could not be set aside', error);
    });
    return { payload: {} };
  }
}

/**
 * Creates a store with the data saved on the device. Rejects if the local data cannot be read:
 * starting without it would overwrite the saved cart with an empty one.
 */
export async function appStateCreateStore(setup: AppStateSetup) {
  const { appId, localStorage } = setup;
  const store = appStateCreateStoreWidthoutInitialize(setup);
  store.dispatch({
    type: AppStateConstants.LOCAL_STORAGE_SET_DATA,
    ...(await readLocalData(localStorage, localDataKey(appId))),
  });
  store.dispatch({
    type: AppStateConstants.FIREBASE_REALTIME_DATABASE_SET_CACHE,
    payload: readDatabaseCache(
      await localStorage.getItem(databaseCacheKey(appId)).catch(() => null),
    ),
  });
  return store;
}
