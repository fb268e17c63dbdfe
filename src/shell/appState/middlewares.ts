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
import type { AppStateAction, AppStateStore, AppStateStoreState, KeyValueStorage } from './state';

type AppStateMiddleware = Middleware<
  object,
  AppStateStoreState,
  Dispatch & AppStateStore['dispatch']
>;

export const localDataKey = (appId: string) => `dbLocalStorage:${appId}`;
export const databaseCacheKey = (appId: string) => `dbCache:${appId}`;

/** Ignores a failed write, because the next change saves everything again. */
const ignore = () => undefined;

/** Calls the listeners of the changed paths, or all listeners if the data was cleared. */
function notifyListeners({ localStorage }: AppStateStoreState) {
  const { data, listeners, lastUpdates } = localStorage;
  const updated = data === undefined ? undefined : lastUpdates && Object.keys(lastUpdates);
  for (const [path, called] of Object.entries(listeners)) {
    if (updated && !updated.some((changed) => changed.startsWith(path))) continue;
    const value = updated && getValueByPathFromUnknown(data, splitLocalPath(path));
    called?.forEach((listener) => listener(value));
  }
}

/** Builds a middleware that calls `react` whenever the selected part of the state has changed. */
const onChange =
  <Part>(
    select: (state: AppStateStoreState) => Part,
    react: (part: Part, store: Parameters<AppStateMiddleware>[0], action: AppStateAction) => void,
  ): AppStateMiddleware =>
  (store) =>
  (next) =>
  (action) => {
    const before = select(store.getState());
    const result = next(action);
    const part = select(store.getState());
    if (part !== before) react(part, store, action as AppStateAction);
    return result;
  };

export const appStateBuildMiddlewareLocalStorage = (storage: KeyValueStorage) =>
  onChange(appStateSelectLocalStorageData, (_, { getState }, { isSaved }) => {
    const appId = appStateSelectAppId(getState());
    const save = () => {
      const data = appStateSelectLocalStorageData(getState());
      const key = localDataKey(appId);
      return data ? storage.setItem(key, JSON.stringify(data)) : storage.removeItem(key);
    };
    // If storage is full, deletes the database cache: the cart and payments are more important.
    const makeRoom = () => storage.removeItem(databaseCacheKey(appId));
    if (!isSaved) void save().catch(() => makeRoom().then(save).catch(ignore));
    notifyListeners(getState());
  });

export const appStateBuildMiddlewareFirebaseRealtimeDbCache = (storage: KeyValueStorage) =>
  onChange(appStateSelectFirebaseRealtimeDatabaseCache, (cache, { getState }) => {
    const key = databaseCacheKey(appStateSelectAppId(getState()));
    void storage.setItem(key, writeDatabaseCache(cache)).catch(ignore);
  });

/** Removes the listeners for local data when the shopper leaves the page that added them. */
export const appStateMiddlewareCleanListenersAfterRouteKeyChanges = onChange(
  appStateSelectRoutingStackCurrentRouteKey,
  (_, { dispatch }) =>
    dispatch({ type: AppStateConstants.LOCAL_STORAGE_CLEAN_LISTENERS_AND_UPDATES }),
);
