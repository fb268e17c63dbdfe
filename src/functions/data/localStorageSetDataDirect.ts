import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { firebaseIsPathValid, valueIsString } from '@/shell/values';

import { applyLocalUpdates } from './localData';

/** Writes one value at a path given as text, or removes the path if `data` is undefined. */
export function localStorageSetDataDirect(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor, store } = args;
  const { path, data } = entryVars;
  if (!valueIsString(path) || firebaseIsPathValid(path)) {
    processor.root.alert('Invalid path to set data db local direct', textOf(path));
    void executeProcesses(functionId, callbacks.errorProcess, 'Invalid path');
    return;
  }
  applyLocalUpdates(store, { [path]: data });
  void executeProcesses(functionId, callbacks.successProcess);
}
