import { useContext, useMemo } from 'react';

import { loadWhenDrawn } from '@/components/atoms/loadWhenDrawn';
import type { Page } from '@/definition/controlRecords';
import { ApplicationOverlaysContext } from '@/renderer/app/contexts';
import { defaultRendererContext } from '@/renderer/context';
import { controlChildrenArrayToComponent } from '@/renderer/control/controlChildrenArrayToComponent';
import { SideMenuWrapperRenderer } from '@/renderer/controls/menus/SideMenuWrapperRenderer';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useAppGetColorFromSpecification } from '@/renderer/style/styleHooks';
import {
  appStateSelectFullScreenCameraIsOpened,
  appStateSelectLoadingPageIsOpened,
} from '@/shell/appState/selectors';

import { LoadingPageRenderer } from './LoadingPageRenderer';
import { PageContent } from './PageContent';
import { PageRendererWrapper } from './PageRendererWrapper';
import { StatusBarBackground, StatusBarSettings } from './StatusBar';
import { useControlPageIsFocused } from './focus';
import { usePageLoad } from './usePageLoad';

function useFrameStyle({ style }: Page) {
  const getColor = useAppGetColorFromSpecification();
  const background = style?.background && getColor(style.background);
  return useMemo(() => {
    const backgroundColor = !background || background === 'transparent' ? 'white' : background;
    return { width: '100%', flex: 1, backgroundColor };
  }, [background]);
}

const CameraFullScreen = loadWhenDrawn<object>(
  async () => (await import('@/lazyCode')).CameraFullScreenRenderer,
);

/** The loader or the full-screen camera. If both are open, only the loader shows. */
function FullScreenLayer() {
  const isLoading = useAppStateSelector(appStateSelectLoadingPageIsOpened);
  const isCameraOpened = useAppStateSelector(appStateSelectFullScreenCameraIsOpened);
  if (isLoading) return <LoadingPageRenderer />;
  return isCameraOpened ? <CameraFullScreen /> : null;
}

export function PageRenderer({ page }: { page: Page }) {
  const { Render } = useContext(defaultRendererContext);
  const { dialogs } = useContext(ApplicationOverlaysContext);
  const frame = useFrameStyle(page);
  const isFocused = useControlPageIsFocused();
  const callbacks = useControlEvents(page);
  usePageLoad(page, callbacks, isFocused);

  return (
    <Render.SafeAreaView style={frame}>
      {isFocused && <StatusBarSettings control={page} />}
      <StatusBarBackground control={page} />
      <Render.RotationLock rotation={page.rotation} />
      <PageContent page={page}>
        <PageRendererWrapper page={page}>
          {controlChildrenArrayToComponent(page.controls)}
        </PageRendererWrapper>
      </PageContent>
      {page.sideMenu && <SideMenuWrapperRenderer />}
      {isFocused && dialogs}
      {isFocused && <FullScreenLayer />}
    </Render.SafeAreaView>
  );
}
