import type { CallableArgs } from '@/processor/types';
import { objectIsEmpty, valueIsArray } from '@/shell/values';

import { changeRequest, type DatabaseFunctionSettings } from './databaseRequest';
import { joinUpdateInstructions } from './updateInstructions';

const WRONG_PATHS =
  'Paths must not have undefined, null or empty values. These paths are wrong: \n ';

/** Writes all values, or none if one of the paths is invalid. */
export const setDataDBBuilder =
  (settings: DatabaseFunctionSettings) => async (args: CallableArgs) => {
    const { entryVars, callbacks, executeProcesses, processor, functionId } = args;
    const refuse = (message: string) =>
      void executeProcesses(functionId, callbacks.errorProcess, message);
    const end = () => void executeProcesses(undefined, callbacks.onEnd);

    const refuseAll = (message: string) => {
      refuse(message);
      end();
    };
    if (!valueIsArray(entryVars.updates)) {
      return refuseAll('Update instructions should be an array');
    }
    const { updates, wrongPaths } = joinUpdateInstructions(entryVars.updates);
    if (wrongPaths.length > 0) return refuseAll(WRONG_PATHS + wrongPaths.join('\n'));
    if (objectIsEmpty(updates)) return refuseAll('No information to update');

    let reports = 0;
    void processor.root.databaseCore.write({
      ...changeRequest(args, settings),
      updates,
      listener: (error) => {
        reports += 1;
        if (error) refuse(error);
        // The last report has no error. It means success only if no error was reported before it.
        else if (reports === 1) void executeProcesses(undefined, callbacks.sucessProcess);
        if (reports === 1) end();
      },
    });
  };
