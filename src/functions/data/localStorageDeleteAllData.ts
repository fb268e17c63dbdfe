import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';

export function localStorageDeleteAllData({ callbacks, executeProcesses, store }: CallableArgs) {
  store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_CLEAN_DATA });
  void executeProcesses(undefined, callbacks.success);
}
