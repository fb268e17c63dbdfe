import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectProjectId } from '@/shell/appState/selectors';
import type { AppStateStore, DatabaseCacheUpdate } from '@/shell/appState/state';

/** Settings that the database functions get when they are registered. */
export interface DatabaseFunctionSettings {
  isDevelopment: boolean;
}

export const cacheUpdater = (store: AppStateStore) => (update: DatabaseCacheUpdate) => {
  store.dispatch({
    type: AppStateConstants.FIREBASE_REALTIME_DATABASE_UPDATE_CACHE,
    payload: update,
  });
};

/** The request options that writes and deletions have in common. */
export const changeRequest = (
  { entryVars, store }: CallableArgs,
  { isDevelopment }: DatabaseFunctionSettings,
) => ({
  projectId: appStateSelectProjectId(store.getState()),
  isDevelopment,
  shouldUpdateDbCache: Boolean(entryVars.shouldUpdateDbCache),
  setRenderDbCache: cacheUpdater(store),
});
