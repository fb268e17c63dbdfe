import type { CallableArgs } from '@/processor/types';
import { failureMessage } from '@/shell/textForms';

import { applyLocalUpdates } from './localData';
import { pathOfEntry } from './pathOfEntry';

export function localStorageDelete(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, store } = args;
  try {
    applyLocalUpdates(store, { [pathOfEntry(entryVars.updates)]: undefined });
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, failureMessage(error));
    return;
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
