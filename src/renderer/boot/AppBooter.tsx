import { useEffect, useMemo, useState } from 'react';
import { Animated, Platform } from 'react-native';

import { Render } from '@/components/atoms/Render';
import { loadIconFont } from '@/components/atoms/SvgIcon';
import { imageStaticSourcesByFileName } from '@/components/atoms/imageStaticSources';
import { renewConnection } from '@/processor/database/connection';
import type { Processor } from '@/processor/types';
import { ApplicationRunner } from '@/renderer/app/ApplicationRunner';
import { defaultRendererContext, type RendererContext } from '@/renderer/context';
import '@/renderer/controls';
import { useAppStateStore } from '@/renderer/events/appStateHooks';
import { settlesWithin } from '@/shell/async';
import { saveClientAppTokenInPreviewer } from '@/shell/auth/session';
import { getRenderConfig } from '@/shell/buildSettings';
import { preloadLazyModules } from '@/shell/lazyModules';
import { useApplicationNotifications } from '@/shell/notifications/useApplicationNotifications';
import { onAppForeground } from '@/shell/onAppForeground';
import { addBackListener } from '@/shell/platform/backButton';
import { listenEscape } from '@/shell/platform/escapeKey';
import { loadFonts } from '@/shell/platform/fonts';
import { reloadOnNewRelease } from '@/shell/platform/newRelease';
import { ClientAppSplashScreen } from '@/shell/previewer/ClientAppSplashScreen';

import { StripePublishableKeyProvider } from './StripePublishableKeyProvider';
import { canReload } from './canReload';
import { saveSignedInMember } from './clientAppOnAuthenticated';
import { useScreenDimentions, useWindowsDimentions } from './dimensions';
import { goBack, uncoverPage } from './goBack';
import { locale } from './locale';
import { renderControl } from './renderControl';
import { runStoredMessage } from './runStoredMessage';

interface App {
  appId: string;
  projectId: string;
  processor: Processor;
}

const FONT_TIMEOUT = 3_000;
const PRELOAD_DELAY = 1_000;
/**
 * In ms. After a longer time in the background, the app reconnects, because the network may have
 * silently dropped the connection.
 */
const LONGEST_PAUSE = 60_000;

/** Saves the signed-in member in the background, so that startup does not wait for the cloud. */
async function noteSignedInMember(app: App) {
  try {
    await saveSignedInMember(app);
    if (getRenderConfig().isRenderer) await saveClientAppTokenInPreviewer({ appId: app.appId });
  } catch {
    // Nobody is signed in, or the cloud cannot be reached. The next start tries again.
  }
}

/** Waits for the fonts. If they arrived later, the page would shift under the shopper's finger. */
function useFontsLoaded() {
  const [areLoaded, setAreLoaded] = useState(false);
  useEffect(() => {
    void loadIconFont();
    void settlesWithin(FONT_TIMEOUT, loadFonts()).then(() => setAreLoaded(true));
  }, []);
  return areLoaded;
}

/** On the web, loads the remaining code once the first page has had time for its own requests. */
function usePreloading(isReady: boolean) {
  useEffect(() => {
    if (!isReady || Platform.OS !== 'web') return undefined;
    const timer = setTimeout(() => void preloadLazyModules(), PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, [isReady]);
}

function useNewReleases(isReady: boolean, processor: Processor) {
  const store = useAppStateStore();
  useEffect(
    () => (isReady ? reloadOnNewRelease(() => canReload(store, processor)) : undefined),
    [isReady, store, processor],
  );
}

function useDeviceListeners(processor: Processor) {
  const store = useAppStateStore();
  useEffect(() => {
    const subscription = addBackListener(() => goBack(store, processor));
    return () => subscription.remove();
  }, [store, processor]);
  useEffect(() => listenEscape(() => void uncoverPage(store, processor)), [store, processor]);
  useEffect(
    () =>
      onAppForeground((away) => {
        if (away > LONGEST_PAUSE) renewConnection();
        processor.root.askForMemberNews();
        void runStoredMessage({ store, processor });
      }),
    [store, processor],
  );
}

function useRendererContextValue(processor: Processor): RendererContext {
  const { width, height } = useWindowsDimentions();
  const screen = useScreenDimentions();
  return useMemo(
    () => ({
      imageStaticSourcesByFileName,
      locale,
      Animated,
      Render,
      renderControl,
      dimentions: {
        window: { width, height },
        screen: { width: screen.width, height: screen.height },
      },
      functions: { processor },
    }),
    [processor, width, height, screen.width, screen.height],
  );
}

/** Shows the splash screen until the fonts are there, then the pages of the app. */
export function AppBooter({ onRequestRestart, ...app }: App & { onRequestRestart?: () => void }) {
  const { appId, projectId, processor } = app;
  const areFontsLoaded = useFontsLoaded();
  usePreloading(areFontsLoaded);
  useNewReleases(areFontsLoaded, processor);
  useEffect(() => {
    void noteSignedInMember({ appId, projectId, processor });
  }, [appId, projectId, processor]);
  useApplicationNotifications({
    appId,
    projectId,
    processor,
    appStateStore: useAppStateStore(),
  });
  useDeviceListeners(processor);
  const value = useRendererContextValue(processor);

  if (!areFontsLoaded) return <ClientAppSplashScreen />;
  return (
    <defaultRendererContext.Provider value={value}>
      <StripePublishableKeyProvider appId={appId}>
        <ApplicationRunner onRequestRestart={onRequestRestart} />
      </StripePublishableKeyProvider>
    </defaultRendererContext.Provider>
  );
}
