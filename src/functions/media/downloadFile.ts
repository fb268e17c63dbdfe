import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

interface Services {
  onDownloadFile: (url: string) => Promise<string>;
}

/** Saves the file at `url` where the shopper can find it, and reports its path. */
export const buildCallableDownloadFile =
  ({ onDownloadFile }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { url } = entryVars;
    try {
      if (!valueIsString(url)) throw new Error('URL is not a string');
      void executeProcesses(functionId, callbacks.success, await onDownloadFile(url));
    } catch (error) {
      void executeProcesses(functionId, callbacks.error, failureText(error));
    }
  };
