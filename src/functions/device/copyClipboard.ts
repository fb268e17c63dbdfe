import type { CallableArgs } from '@/processor/types';
import { valueIsNumber, valueIsString } from '@/shell/values';

interface Services {
  onCopy: (text: string) => unknown;
}

export const buildCallableCopyClipboard =
  ({ onCopy }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { value } = entryVars;
    if (!valueIsString(value) && !valueIsNumber(value)) {
      void executeProcesses(functionId, callbacks.onError, 'Invalid value');
      return;
    }
    try {
      await onCopy(String(value));
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, error);
      return;
    }
    void executeProcesses(undefined, callbacks.onSucess);
  };
