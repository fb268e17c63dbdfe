import type { CallableArgs } from '@/processor/types';
import { appStateSelectRoutingStackCurrentRouteKey } from '@/shell/appState/selectors';
import { readNextMessage, stopReadingMessages } from '@/shell/platform/sms';

/**
 * Reports the next text message, so that the shopper does not have to type the code in it. Stops
 * when she leaves the page.
 */
export function readSMSAndroid({ functionId, callbacks, executeProcesses, store }: CallableArgs) {
  readNextMessage((text) => void executeProcesses(functionId, callbacks.incomingMessage, text));
  const getPage = () => appStateSelectRoutingStackCurrentRouteKey(store.getState());
  const page = getPage();
  const unsubscribe = store.subscribe(() => {
    if (getPage() === page) return;
    unsubscribe();
    stopReadingMessages();
  });
}
