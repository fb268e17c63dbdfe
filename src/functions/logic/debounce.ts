import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

/** Runs `onActivated` after `timeMilliSeconds` without another call. All steps share one timer. */
export function debounceBuilder() {
  let pending: ReturnType<typeof setTimeout> | undefined;
  return ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    let milliseconds: number;
    try {
      milliseconds = getIntegerFromUnknown(entryVars.timeMilliSeconds);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureText(error));
      return;
    }
    clearTimeout(pending);
    const run = () => void executeProcesses(undefined, callbacks.onActivated);
    pending = setTimeout(run, milliseconds);
  };
}
