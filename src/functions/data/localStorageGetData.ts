import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { failureMessage } from '@/shell/textForms';

import { isNoData } from './isNoData';
import { readLocalData } from './localData';
import { pathOfEntry } from './pathOfEntry';

/** Reads a path of the local data once, or on every update until the page changes. */
export function localStorageGetData(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, store } = args;
  let path: string;
  try {
    path = pathOfEntry(entryVars.pathOnLS);
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, failureMessage(error));
    void executeProcesses(functionId, callbacks.onEnd);
    return;
  }
  const answer = (value: unknown) => {
    if (isNoData(value)) void executeProcesses(undefined, callbacks.onNoData);
    else void executeProcesses(functionId, callbacks.successProcess, value);
    void executeProcesses(functionId, callbacks.onEnd, value);
  };
  answer(readLocalData(store, path));
  if (entryVars.isRealTime === true) {
    store.dispatch({
      type: AppStateConstants.LOCAL_STORAGE_ADD_LISTENER,
      payload: { path, listener: answer },
    });
  }
}
