import type { CallableArgs } from '@/processor/types';
import { objectIsEmpty } from '@/shell/values';

const isEmpty = (value: unknown) => !value || (typeof value === 'object' && objectIsEmpty(value));

/** Runs `successProcess` if the value is empty. 0, {} and [] are empty, "0" and "false" are not. */
export const isUndefinedBuilder =
  () =>
  ({ entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const empty = isEmpty(entryVars.valueToTest);
    void executeProcesses(undefined, empty ? callbacks.successProcess : callbacks.errorProcess);
    return empty;
  };
