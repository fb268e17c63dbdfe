import { useContext, useMemo } from 'react';

import { ApplicationMenusContext } from '@/renderer/app/contexts';
import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { ControlRenderer } from '@/renderer/control/ControlRenderer';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { TransitionRenderer } from '@/renderer/routing/TransitionRenderer';
import { appStateSelectBOSideMenu } from '@/shell/appState/selectors';

import { closeSideMenu } from './closeSideMenu';

/** By its edges: phones take the page's insets off a height in %. */
const BACKDROP = {
  position: 'absolute',
  top: 0,
  right: 0,
  bottom: 0,
  left: 0,
  backgroundColor: '#1a2b3459',
  zIndex: overlayZIndexes.bottomMenu,
};
const PANEL = { width: '100%', height: '100%' };
const TAP_AREA = { width: '100%', height: '100%', position: 'absolute', top: 0 };

/** The app's menu over the page; a tap beside it closes it. */
export function SideMenuWrapperRenderer() {
  const { Render, functions } = useContext(defaultRendererContext);
  const sideMenu = useAppStateSelector(appStateSelectBOSideMenu);
  const { isOpened, transition, speed } = useContext(ApplicationMenusContext).sideMenuContext ?? {};
  const { panel, backdrop } = useMemo(() => {
    if (!transition) return {};
    const type = transition === 'SlideRight' ? 'FadeIn' : 'FadeOut';
    return { panel: { type: transition, speed }, backdrop: { type, speed: 'Regular' } };
  }, [transition, speed]);

  if (!isOpened || !sideMenu) return null;
  return (
    <TransitionRenderer transition={backdrop} style={BACKDROP}>
      <TransitionRenderer transition={panel} style={PANEL}>
        <Render.TouchableOpacity
          accessibilityLabel="Cerrar el menú"
          style={TAP_AREA}
          onPress={() => void closeSideMenu(functions.processor.root)}
        />
        <ControlRenderer control={sideMenu} />
      </TransitionRenderer>
    </TransitionRenderer>
  );
}
