import type { Dispatch, Middleware } from 'redux';

import { getValueByPathFromUnknown } from '@/shell/values';

import { AppStateConstants } from './constants';
import { writeDatabaseCache } from './databaseCache';
import { splitLocalPath } from './localData';
import {
  appStateSelectAppId,
  appStateSelectFirebaseRealtimeDatabaseCache,
  appStateSelectLocalStorageData,
  appStateSelectRoutingStackCurrentRouteKey,
} from './selectors';
import type { AppStateStore, AppStateStoreState, KeyValueStorage } from './state';

type AppStateMiddleware = Middleware<
  object,
  AppStateStoreState,
  Dispatch & AppStateStore['dispatch']
>;

export const localDataKey = (appId: string) => `dbLocalStorage:${appId}`;
export const databaseCacheKey = (appId: string) => `dbCache:${appId}`;

/** A failed write changes nothing for the shopper: the next change writes everything again. */
const save = (storage: KeyValueStorage, key: string, text?: string) =>
  void (text === undefined ? storage.removeItem(key) : storage.setItem(key, text)).catch(
    () => undefined,
  );

function notifyListeners({ localStorage }: AppStateStoreState) {
  const { data, listeners, lastUpdates } = localStorage;
  const updated = data === undefined ? undefined : lastUpdates && Object.keys(lastUpdates);
  for (const [path, called] of Object.entries(listeners)) {
    if (updated && !updated.some((changed) => changed.startsWith(path))) continue;
    const value = updated && getValueByPathFromUnknown(data, splitLocalPath(path));
    called?.forEach((listener) => listener(value));
  }
}

export const appStateBuildMiddlewareLocalStorage =
  (storage: KeyValueStorage): AppStateMiddleware =>
  ({ getState }) =>
  (next) =>
  (action) => {
    const before = appStateSelectLocalStorageData(getState());
    const result = next(action);
    const state = getState();
    const data = appStateSelectLocalStorageData(state);
    if (data !== before) {
      const text = data ? JSON.stringify(data) : undefined;
      save(storage, localDataKey(appStateSelectAppId(state)), text);
      notifyListeners(state);
    }
    return result;
  };

export const appStateBuildMiddlewareFirebaseRealtimeDbCache =
  (storage: KeyValueStorage): AppStateMiddleware =>
  ({ getState }) =>
  (next) =>
  (action) => {
    const before = appStateSelectFirebaseRealtimeDatabaseCache(getState());
    const result = next(action);
    const state = getState();
    const cache = appStateSelectFirebaseRealtimeDatabaseCache(state);
    if (cache !== before) {
      save(storage, databaseCacheKey(appStateSelectAppId(state)), writeDatabaseCache(cache));
    }
    return result;
  };

/** What a page listens to ends with the page. */
export const appStateMiddlewareCleanListenersAfterRouteKeyChanges: AppStateMiddleware =
  ({ getState, dispatch }) =>
  (next) =>
  (action) => {
    const before = appStateSelectRoutingStackCurrentRouteKey(getState());
    const result = next(action);
    if (appStateSelectRoutingStackCurrentRouteKey(getState()) !== before) {
      dispatch({ type: AppStateConstants.LOCAL_STORAGE_CLEAN_LISTENERS_AND_UPDATES });
    }
    return result;
  };
