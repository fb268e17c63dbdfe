import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

export const randomNumberBuilder =
  () =>
  ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    try {
      const min = getIntegerFromUnknown(entryVars.min);
      const max = getIntegerFromUnknown(entryVars.max);
      const result = Math.round(Math.random() * (max - min) + min);
      void executeProcesses(functionId, callbacks.success, result);
    } catch {
      const range = `${textOf(entryVars.min)},${textOf(entryVars.max)}`;
      void executeProcesses(functionId, callbacks.onError, `Invalid min or max: [${range}]`);
    }
  };
