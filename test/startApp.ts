import { buildCorvaneProcessor } from '@/processor/buildCorvaneProcessor';
import type { Callable, ProcessorArgs } from '@/processor/types';
import type { AppStateSetup } from '@/shell/appState/state';
import { buildSettings } from '@/shell/buildSettings';
import type { FirebaseServices } from '@/shell/platform/firebase';

import { makeStore } from './makeStore';

/** Creates the app's store as on the first start, and starts to build its processor. */
export function startApp(
  firebase: FirebaseServices,
  buildOrders: AppStateSetup['buildOrders'] = {},
  args: Partial<ProcessorArgs> = {},
  definitions: Record<string, Callable> = {},
) {
  const functions = { areEnabled: true, definitions };
  const { appId, projectId } = buildSettings; // the only project in the local cloud
  const store = makeStore({ appId, projectId, buildOrders, functions });
  const processor = buildCorvaneProcessor({
    store,
    firebase,
    dispatch: () => undefined,
    alert: () => undefined,
    isInDevelopment: false,
    getApplicationState: () => ({ bottomMenuFlagsByPage: {} }) as never,
    platformOS: 'android',
    getLanguageLocale: () => 'es_MX',
    requestDevEnvVariableFromNetwork: async () => undefined,
    ...args,
  });
  return { store, processor };
}
