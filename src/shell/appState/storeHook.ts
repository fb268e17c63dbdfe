import { useEffect, useEffectEvent, useState } from 'react';

import type { BuildOrders } from '@/definition/types';

import { AppStateConstants } from './constants';
import { appStateCreateStore } from './createStore';
import type { AppStateSetup, AppStateStore, KeyValueStorage } from './state';

interface AppIds {
  appId: string;
  projectId: string;
}

interface StoreRequest extends AppIds {
  /** Called each time the saved data could not be read. The hook keeps trying. */
  onUnreadable?: () => void;
}

const RETRY_DELAY = 2_000;

interface StoreHookConfiguration {
  getInitialBO: (ids: AppIds) => Promise<BuildOrders>;
  subscribeToBORequestRestart?: (request: AppIds & { listener: () => void }) => () => void;
  onStoreCreated?: (store: AppStateStore) => void | (() => void);
  functions: AppStateSetup['functions'];
  interfaces: { localStorage: KeyValueStorage };
}

/** Builds a hook that returns the app's store, or undefined until the saved data has loaded. */
export const appStateBuildGetStoreHook =
  ({
    getInitialBO,
    subscribeToBORequestRestart,
    onStoreCreated,
    functions,
    interfaces: { localStorage },
  }: StoreHookConfiguration) =>
  ({ appId, projectId, onUnreadable }: StoreRequest) => {
    const reportUnreadable = useEffectEvent(() => onUnreadable?.());
    const [store, setStore] = useState<AppStateStore>();

    useEffect(() => {
      let isWanted = true;
      let timer: ReturnType<typeof setTimeout>;
      const create = async () => {
        try {
          const buildOrders = await getInitialBO({ appId, projectId });
          const setup = { appId, projectId, buildOrders, functions, localStorage };
          const created = await appStateCreateStore(setup);
          if (isWanted) setStore(created);
        } catch (error) {
          console.error('The saved data could not be read', error);
          if (!isWanted) return;
          reportUnreadable();
          timer = setTimeout(create, RETRY_DELAY);
        }
      };
      void create();
      return () => {
        isWanted = false;
        clearTimeout(timer);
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
