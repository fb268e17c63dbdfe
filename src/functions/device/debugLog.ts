import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId } from '@/shell/appState/selectors';
import { jsonStringifyRecursive } from '@/shell/values';

interface Services {
  httpClient: { post: (address: string, body: object) => Promise<unknown> };
  hostname: string;
}

/** Logs a value to the console. Preview builds also send it to the preview server. */
export const buildCallableDebugLog =
  ({ httpClient, hostname }: Services) =>
  ({ entryVars: { [KEYS.CONTENT]: value }, processor: { root }, store }: CallableArgs) => {
    // eslint-disable-next-line no-console -- this is what the function is for
    console.log(value);
    if (!root.isInDevelopment) return;
    const body = {
      content: jsonStringifyRecursive(value),
      userId: root.userUid ?? null,
      platform: root.platformOS,
    };
    const address = `${hostname}/previewer/app/${appStateSelectAppId(store.getState())}/log`;
    httpClient.post(address, body).catch(() => undefined); // a lost log entry does no harm
  };
