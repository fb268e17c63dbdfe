import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

interface Services {
  openUrl: (phoneNumber: string) => Promise<unknown>;
}

export const buildCallableMakeCall =
  ({ openUrl }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { phoneNumber } = entryVars;
    if (!valueIsString(phoneNumber) || phoneNumber === '') {
      void executeProcesses(functionId, callbacks.onError, 'Number is missing');
      return;
    }
    try {
      await openUrl(phoneNumber);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureText(error));
    }
  };
