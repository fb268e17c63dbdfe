import type { CallableArgs } from '@/processor/types';
import { appStateSelectRoutingStackCurrentRouteKey } from '@/shell/appState/selectors';
import { readNextMessage, stopReadingMessages } from '@/shell/platform/sms';

/**
 * Reports the next text message, so that the shopper need not type the code in it. It ends with the
 * page that asked for the code.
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
