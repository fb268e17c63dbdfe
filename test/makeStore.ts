import { appStateCreateStoreWidthoutInitialize } from '@/shell/appState/createStore';
import type { AppStateSetup } from '@/shell/appState/state';

import { makeMemoryStorage } from './memoryStorage';

/** Creates the app's store as on the first start, with empty storage. */
export const makeStore = (setup: Partial<AppStateSetup> = {}) =>
  appStateCreateStoreWidthoutInitialize({
    appId: 'app',
    projectId: 'project',
    buildOrders: {},
    functions: { areEnabled: true, definitions: {} },
    localStorage: makeMemoryStorage().storage,
    ...setup,
  });
