import { buildCorvaneProcessor } from '@/processor/buildCorvaneProcessor';

import type { AppStateStore } from './appState/state';
import { applicationStore } from './applicationStore/store';
import { getRenderConfig } from './buildSettings';
import { forgetMessages } from './notifications/forgetMessages';
import { showAlert } from './platform/alert';
import { firebaseServices } from './platform/firebase';
import { getLanguageLocale } from './platform/locale';
import { platformOS } from './platform/platformOS';
import { deviceStorage } from './storage';

/** Resolves once the processor knows whether somebody is signed in. The first page waits for it. */
export const buildApplicationProcessor = (_appId: string, store: AppStateStore) =>
  buildCorvaneProcessor({
    requestDevEnvVariableFromNetwork: async () => undefined,
    store,
    alert: showAlert,
    dispatch: applicationStore.dispatch,
    isInDevelopment: getRenderConfig().isRenderer,
    getApplicationState: () => applicationStore.getState().appState,
    firebase: firebaseServices,
    platformOS,
    getLanguageLocale,
    memberStorage: deviceStorage,
    onAccountLeft: forgetMessages,
  });
