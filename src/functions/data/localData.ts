import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { splitLocalPath } from '@/shell/appState/localData';
import { appStateSelectLocalStorageData } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';
import { getValueByPathFromUnknown } from '@/shell/values';

export const readLocalData = (store: AppStateStore, path: string) =>
  getValueByPathFromUnknown(appStateSelectLocalStorageData(store.getState()), splitLocalPath(path));

/** `payload` maps paths to new values; undefined removes a path. */
export const applyLocalUpdates = (store: CallableArgs['store'], payload: Record<string, unknown>) =>
  void store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES, payload });
