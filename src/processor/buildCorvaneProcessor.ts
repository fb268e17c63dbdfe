import { executeAppProcess } from '@/functions/processes/executeAppProcess';
import { appStateSelectFunctionsDefinitions } from '@/shell/appState/selectors';
import { shortId } from '@/shell/shortId';

import { RootProcessor } from './RootProcessor';
import { buildProcessor } from './buildProcessor';
import type { Processor, ProcessorArgs } from './types';

const RETRY_DELAY = 2_000;

/** Resolves after the first auth state change, once the shopper's data has loaded. */
export const buildCorvaneProcessor = (args: ProcessorArgs) =>
  new Promise<Processor>((onReady) => buildBaseProcessor({ ...args, onReady }));

export function buildBaseProcessor({
  onReady,
  requestDevEnvVariableFromNetwork,
  ...rootArgs
}: ProcessorArgs & { onReady: (processor: Processor) => void }) {
  const { store } = rootArgs;
  const startProcess = (appProcessId: string) => {
    if (isStarting) return; // at startup the first page runs this process itself
    const callables = appStateSelectFunctionsDefinitions(store.getState());
    void executeAppProcess(callables)({ store, processor, appProcessId, entryVars: {} });
  };
  const root = RootProcessor({ ...rootArgs, startProcess });

  const processor = buildProcessor(store, {
    id: shortId(),
    root,
    requestDevEnvVariableFromNetwork,
    destroy: () => {
      isStarting = false;
      stopListening();
      root.destroy();
    },
  });

  let isStarting = true;
  const onAuthStateChange = async () => {
    try {
      await root.loadFirebaseUserInfo();
    } catch {
      // retry, because the splash screen waits and there may be no further auth state change
      setTimeout(() => isStarting && void onAuthStateChange(), RETRY_DELAY);
      return;
    }
    if (!isStarting) return;
    isStarting = false;
    onReady(processor);
  };
  const stopListening = root.firebase.auth().onAuthStateChanged(() => void onAuthStateChange());
}
