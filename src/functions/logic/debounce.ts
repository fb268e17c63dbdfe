import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

/** Runs a list once things have been quiet for a while. All records share the one timer. */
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
