import { appStateCreateStoreWidthoutInitialize } from '@/shell/appState/createStore';
import type { AppStateSetup } from '@/shell/appState/state';

import { makeMemoryStorage } from './memoryStorage';

/** The app's store on a phone that has never run the app. */
export const makeStore = (setup: Partial<AppStateSetup> = {}) =>
  appStateCreateStoreWidthoutInitialize({
    appId: 'app',
    projectId: 'project',
    buildOrders: {},
    functions: { areEnabled: true, definitions: {} },
    localStorage: makeMemoryStorage().storage,
    ...setup,
  });
