import type { CallableArgs } from '@/processor/types';

import { openGeoIndex } from './indexNode';

/** Removes one position. */
export async function callableGeoFireRemoveBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  try {
    await openGeoIndex(args).remove(entryVars.keyLocation);
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, error);
    return;
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
