import type { CallableArgs } from '@/processor/types';
import { failureMessage } from '@/shell/textForms';

import { changeRequest, type DatabaseFunctionSettings } from './databaseRequest';
import { pathOfEntry } from './pathOfEntry';

export const deleteDataDBBuilder = (settings: DatabaseFunctionSettings) => (args: CallableArgs) => {
  const { entryVars, callbacks, executeProcesses, processor, functionId } = args;
  let path: string;
  try {
    path = pathOfEntry(entryVars.updates);
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, failureMessage(error));
    return;
  }
  processor.root.databaseCore.delete({
    ...changeRequest(args, settings),
    path,
    listener: (isRemoved) => {
      const list = isRemoved ? callbacks.sucessProcess : callbacks.errorProcess;
      void executeProcesses(undefined, list);
    },
  });
};
