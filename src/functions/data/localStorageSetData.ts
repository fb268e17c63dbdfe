import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { valueIsArray } from '@/shell/values';

import { applyLocalUpdates } from './localData';
import { joinUpdateInstructions } from './updateInstructions';

/** Replaces the value at each path. Records are not merged. */
export function localStorageSetData(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor, store } = args;
  const joined = valueIsArray(entryVars.updates) && joinUpdateInstructions(entryVars.updates);
  if (!joined || joined.wrongPaths.length > 0) {
    alertError(
      processor,
      'Invalid update instruction when setting local data',
      textOf(entryVars.updates),
    );
    void executeProcesses(functionId, callbacks.errorProcess, 'Invalid update instructions');
    return;
  }
  applyLocalUpdates(store, joined.updates);
  void executeProcesses(undefined, callbacks.successProcess);
}
