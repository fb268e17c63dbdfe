import type { CallableArgs } from '@/processor/types';
import { objectIsEmpty } from '@/shell/values';

const isEmpty = (value: unknown) => !value || (typeof value === 'object' && objectIsEmpty(value));

/** Branches on an empty value; the texts "0" and "false" are not empty. */
export const isUndefinedBuilder =
  () =>
  ({ entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const empty = isEmpty(entryVars.valueToTest);
    void executeProcesses(undefined, empty ? callbacks.successProcess : callbacks.errorProcess);
    return empty;
  };
