import { useEffect, useState } from 'react';

import type { BuildOrders } from '@/definition/types';

import { AppStateConstants } from './constants';
import { appStateCreateStore } from './createStore';
import type { AppStateSetup, AppStateStore, KeyValueStorage } from './state';

interface AppIds {
  appId: string;
  projectId: string;
}

interface StoreHookConfiguration {
  getInitialBO: (ids: AppIds) => Promise<BuildOrders>;
  subscribeToBORequestRestart?: (request: AppIds & { listener: () => void }) => () => void;
  onStoreCreated?: (store: AppStateStore) => void | (() => void);
  functions: AppStateSetup['functions'];
  interfaces: { localStorage: KeyValueStorage };
}

/** The hook gives the app's store, or nothing until the saved data is there. */
export const appStateBuildGetStoreHook =
  ({
    getInitialBO,
    subscribeToBORequestRestart,
    onStoreCreated,
    functions,
    interfaces: { localStorage },
  }: StoreHookConfiguration) =>
  ({ appId, projectId }: AppIds) => {
    const [store, setStore] = useState<AppStateStore>();

    useEffect(() => {
      let isWanted = true;
      getInitialBO({ appId, projectId })
        .then((buildOrders) =>
          appStateCreateStore({ appId, projectId, buildOrders, functions, localStorage }),
        )
        .then((created) => {
          if (isWanted) setStore(created);
        })
        .catch((error: unknown) => console.error('The saved data could not be read', error));
      return () => {
        isWanted = false;
      };
    }, [appId, projectId]);

    useEffect(() => (store && onStoreCreated ? onStoreCreated(store) : undefined), [store]);

    useEffect(
      () =>
        subscribeToBORequestRestart?.({
          appId,
          projectId,
          listener: () => store?.dispatch({ type: AppStateConstants.BO_REQUEST_RESET }),
        }),
      [appId, projectId, store],
    );

    return store;
  };
