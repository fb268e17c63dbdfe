import { useContext, useMemo, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApplicationMenusContext } from '@/renderer/app/contexts';
import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { ControlRenderer } from '@/renderer/control/ControlRenderer';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { inertProps } from '@/renderer/page/PageLayer';
import { useControlPageIsFocused } from '@/renderer/page/focus';
import { useLayerFocus } from '@/renderer/page/useLayerFocus';
import { TransitionRenderer } from '@/renderer/routing/TransitionRenderer';
import { appStateSelectBOSideMenu } from '@/shell/appState/selectors';

import { closeSideMenu, CLOSING } from './closeSideMenu';

const SHADE = { width: '100%', height: '100%', position: 'absolute', backgroundColor: '#1a2b3459' };
const WHOLE = { width: '100%', height: '100%' };

/** The side menu over the page. A tap beside the menu closes it. */
export function SideMenuWrapperRenderer() {
  const { Render, functions } = useContext(defaultRendererContext);
  const sideMenu = useAppStateSelector(appStateSelectBOSideMenu);
  const { isOpened, transition, speed } = useContext(ApplicationMenusContext).sideMenuContext ?? {};
  const { panel, shade } = useMemo(() => {
    if (!transition) return {};
    const type = transition === 'SlideRight' ? 'FadeIn' : 'FadeOut';
    return { panel: { type: transition, speed }, shade: { type, speed: 'Regular' } };
  }, [transition, speed]);

  if (!isOpened || !sideMenu) return null;
  return (
    <MenuLayer isClosing={transition === CLOSING}>
      <TransitionRenderer transition={shade} style={SHADE}>
        <Render.TouchableOpacity
          accessibilityLabel="Cerrar el menú"
          style={WHOLE}
          onPress={() => void closeSideMenu(functions.processor.root)}
        />
      </TransitionRenderer>
      <TransitionRenderer transition={panel} style={styles.panel}>
        <ControlRenderer control={sideMenu} />
      </TransitionRenderer>
    </MenuLayer>
  );
}

/** Uses `absoluteFill`: on phones a height in % would leave out the safe-area insets. */
function MenuLayer({ isClosing, children }: PropsWithChildren<{ isClosing: boolean }>) {
  const isFocused = useControlPageIsFocused();
  const layer = useLayerFocus({ name: 'Menú principal', isOnTop: isFocused && !isClosing });
  return (
    <View
      {...layer}
      {...inertProps(isClosing)} // otherwise a second Enter would press the entry again
      style={[StyleSheet.absoluteFill, styles.layer]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: overlayZIndexes.bottomMenu },
  panel: { height: '100%', pointerEvents: 'box-none' },
});
