import type { CallableArgs } from '@/processor/types';

/** Runs the callback named after the first case that equals the value. */
export const switchBuilder =
  () =>
  ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { case: cases, value } = entryVars;
    if (typeof cases !== 'object') return undefined;
    const found = Object.entries(cases ?? {}).find(([, option]) => option === value);
    if (!found) {
      void executeProcesses(undefined, callbacks.onDefault);
      return undefined;
    }
    void executeProcesses(functionId, callbacks[found[0]], value);
    return value;
  };
