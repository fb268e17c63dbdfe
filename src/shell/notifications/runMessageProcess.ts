import { executeAppProcess } from '@/functions/processes/executeAppProcess';
import { functionDefinitions } from '@/processor/functionDefinitions';
import type { Processor } from '@/processor/types';
import { appStateSelectLoadingPageIsOpened } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

const loaderIsClosed = (store: AppStateStore) =>
  new Promise<void>((resolve) => {
    const check = () => {
      if (appStateSelectLoadingPageIsOpened(store.getState())) return;
      end();
      resolve();
    };
    const end = store.subscribe(check);
    check();
  });

interface MessageProcess {
  store: AppStateStore;
  processor: Processor;
  appProcessId: string;
  entryVars: Record<string, unknown>;
}

/**
 * Runs what a message asks for. Drivers can send one, too, so what only the shopper may do never
 * starts this way. A flow that works under the loader reads and writes the page on top, so no
 * message opens another one until it is done. Settles once the process has started.
 */
export async function runMessageProcess(message: MessageProcess) {
  const { appProcesses = {} } = message.store.getState().buildOrders ?? {};
  if (appProcesses[message.appProcessId]?.shopperOnly) return;
  await loaderIsClosed(message.store);
  void executeAppProcess(functionDefinitions)(message);
}
