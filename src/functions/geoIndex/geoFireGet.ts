import type { CallableArgs } from '@/processor/types';
import { valueIsArray } from '@/shell/values';

import { openGeoIndex } from './indexNode';

/** Reads one position. */
export async function callableGeoFireGetBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  try {
    const entry = await openGeoIndex(args).get(entryVars.keyLocation);
    if (!entry || !valueIsArray(entry.location)) {
      void executeProcesses(undefined, callbacks.noDataProcess);
      return;
    }
    const [latitude, longitude] = entry.location;
    const item = { latitude, longitude, data: entry.data };
    void executeProcesses(functionId, callbacks.successProcess, item);
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, error);
  }
}
