import type { CallableArgs } from '@/processor/types';
import { firebaseIsPathValid, valueIsString } from '@/shell/values';

import { changeRequest, type DatabaseFunctionSettings } from './databaseRequest';

export const getErrorMessageNoProjectIdFoundInApp = (kind: string) =>
  `${kind}: No projectId found on app`;

/** Writes one value at a path given as text. */
export const setDataDbDirect =
  (settings: DatabaseFunctionSettings) => async (args: CallableArgs) => {
    const { entryVars, callbacks, executeProcesses, processor, functionId } = args;
    const { path, data } = entryVars;
    if (data === undefined || !valueIsString(path)) {
      void executeProcesses(undefined, callbacks.onNoData);
      return;
    }
    const request = changeRequest(args, settings);
    const refusal = request.projectId
      ? firebaseIsPathValid(path)
      : getErrorMessageNoProjectIdFoundInApp('setDataDbDirect');
    if (refusal) {
      void executeProcesses(functionId, callbacks.error, refusal);
      return;
    }
    let isRefused = false;
    void processor.root.databaseCore.write({
      ...request,
      updates: { [path]: data },
      listener: (error) => {
        if (error) {
          isRefused = true;
          void executeProcesses(undefined, callbacks.error);
        } else if (!isRefused) {
          void executeProcesses(functionId, callbacks.success, data);
        }
      },
    });
  };
