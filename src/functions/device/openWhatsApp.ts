import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

interface Services {
  openWhatsApp: (phoneNumber: string, message: string) => Promise<unknown>;
}

/** Treats "undefined" as no message: flows pass this text if a value was missing. */
const messageOf = (value: unknown) => (!value || value === 'undefined' ? '' : textOf(value));

export const buildCollableOpenWhatsApp =
  ({ openWhatsApp }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { number, message } = entryVars;
    if (!valueIsString(number) || number === '') {
      void executeProcesses(functionId, callbacks.onError, 'Number is missing');
      return;
    }
    try {
      await openWhatsApp(number, messageOf(message));
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureText(error));
    }
  };
