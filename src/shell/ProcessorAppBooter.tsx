import { useEffect, useState } from 'react';

import { functionDefinitions } from '@/processor/functionDefinitions';
import type { Processor } from '@/processor/types';
import { AppBooter } from '@/renderer/boot/AppBooter';

import { AppStateStoreProvider } from './appState/context';
import { followOtherTabs } from './appState/otherTabs';
import { appStateBuildGetStoreHook } from './appState/storeHook';
import { buildApplicationProcessor } from './buildApplicationProcessor';
import { initialAppState } from './initialAppState';
import { firebaseServices } from './platform/firebase';
import { keepReconnecting } from './platform/reconnecting';
import { ClientAppSplashScreen } from './previewer/ClientAppSplashScreen';
import { deviceStorage } from './storage';

const { appId, projectId, buildOrders } = initialAppState;
const UNREADABLE = 'No pudimos leer los datos de tu teléfono.\nSeguimos intentando…';

const useAppStore = appStateBuildGetStoreHook({
  getInitialBO: async () => buildOrders,
  onStoreCreated: followOtherTabs,
  functions: { areEnabled: true, definitions: functionDefinitions },
  interfaces: { localStorage: deviceStorage },
});

/** Starts the app: creates its store, then the processor, then shows the pages. */
function ProcessorAppBooter() {
  const [isUnreadable, setUnreadable] = useState(false);
  const onUnreadable = () => setUnreadable(true);
  const store = useAppStore({ appId, projectId, onUnreadable });
  const [processor, setProcessor] = useState<Processor>();

  useEffect(() => {
    if (!store) return undefined;
    let isWanted = true;
    let built: Processor | undefined;
    void buildApplicationProcessor(appId, store).then((delivered) => {
      if (!isWanted) return delivered.destroy();
      built = delivered;
      return setProcessor(delivered);
    });
    return () => {
      isWanted = false;
      built?.destroy();
      setProcessor(undefined);
    };
  }, [store]);

  useEffect(() => keepReconnecting(firebaseServices.database()), []);

  if (!store && isUnreadable) return <ClientAppSplashScreen message={UNREADABLE} />;
  if (!store || !processor || !appId || !projectId) return <ClientAppSplashScreen />;
  return (
    <AppStateStoreProvider store={store}>
      <AppBooter processor={processor} projectId={projectId} appId={appId} />
    </AppStateStoreProvider>
  );
}

export const applicationBuilder = () => ProcessorAppBooter;
