import type { CallableArgs } from '@/processor/types';
import { valueIsString } from '@/shell/values';

interface Services {
  openOnPlatform: (address: string) => Promise<unknown>;
}

/** Opens a web page or another app. */
export const buildCollableOpenUrl =
  ({ openOnPlatform }: Services) =>
  ({ entryVars: { url }, processor: { root } }: CallableArgs) => {
    if (!valueIsString(url)) {
      root.alert('Error', 'The url to open should be an string');
      return;
    }
    openOnPlatform(url).catch(() => root.alert('Error', "The supplied url can't be open"));
  };
