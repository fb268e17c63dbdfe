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
 * Runs the process that a message asks for, and resolves once it has started. Ignores processes
 * that only the shopper may start, because drivers can send messages, too. Waits until the loader
 * has closed: until then a flow is using the top page, and the process could open another one.
 */
export async function runMessageProcess(message: MessageProcess) {
  const { appProcesses = {} } = message.store.getState().buildOrders ?? {};
  if (appProcesses[message.appProcessId]?.shopperOnly) return;
  await loaderIsClosed(message.store);
  void executeAppProcess(functionDefinitions)(message);
}
