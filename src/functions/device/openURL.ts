import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { valueIsString } from '@/shell/values';

const NOT_OPENED = 'No pudimos abrir el enlace';

interface Services {
  openOnPlatform: (address: string) => Promise<unknown>;
}

/** Opens a web page or another app. */
export const buildCollableOpenUrl =
  ({ openOnPlatform }: Services) =>
  ({ entryVars: { url }, processor }: CallableArgs) => {
    const refuse = (reason: string) => alertError(processor, 'Error', reason, [NOT_OPENED]);
    if (!valueIsString(url)) {
      refuse('The url to open should be an string');
      return;
    }
    openOnPlatform(url).catch(() => refuse("The supplied url can't be open"));
  };
