import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

interface Services {
  openPdfToPrint: (filePath: string) => Promise<unknown>;
}

export const buildCallablePrintRemotePDF =
  ({ openPdfToPrint }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { uri } = entryVars;
    if (!valueIsString(uri)) {
      void executeProcesses(functionId, callbacks.error, 'uri is not a string');
      return;
    }
    try {
      await openPdfToPrint(uri);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureText(error));
      return;
    }
    void executeProcesses(undefined, callbacks.success);
  };
