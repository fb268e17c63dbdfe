import { alertError } from '@/functions/logic/faults';
import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { failureMessage } from '@/shell/textForms';

import { createScriptCache } from './scriptCache';

/** Runs a step's script, which returns a value or runs callbacks of the step. */
export function callableBuildCodeCompute() {
  const getFunctionFromCache = createScriptCache();
  return ({ functionId, entryVars, callbacks, executeProcesses, processor }: CallableArgs) => {
    const callCallback = (name: string, value?: unknown) =>
      void executeProcesses(functionId, callbacks[name], value);
    try {
      const script = getFunctionFromCache(entryVars[KEYS.CODE]);
      return script({ fn: { callCallback } })(entryVars[KEYS.ARGS]);
    } catch (error) {
      alertError(processor, 'codeCompute Error', failureMessage(error));
      return undefined;
    }
  };
}
