import { useContext, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { useOverlayShadow, usePaletteColor } from '@/renderer/style/styleHooks';
import { appStateSelectLoadingPage } from '@/shell/appState/selectors';

import { Spinning } from './Spinning';
import { releasePressedButton } from './releasePressedButton';

const Ring = ({ color, arcColor }: { color?: string; arcColor?: string }) => (
  <Spinning>
    <Svg width={48} height={48} fill="none" strokeWidth={5} strokeLinecap="round">
      <Circle cx={24} cy={24} r={20} stroke={color} />
      <Path d="M24 4a20 20 0 0 1 20 20" stroke={arcColor} />
    </Svg>
  </Spinning>
);

/** Covers the page while a flow works, so that nothing is ordered or paid twice. */
export function LoadingPageRenderer() {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const shadow = useOverlayShadow();
  const { lottieUrl } = useAppStateSelector(appStateSelectLoadingPage);
  useEffect(releasePressedButton, []);
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        styles.veil,
        { backgroundColor: getColor('black', 50, 0.8) },
      ]}
      accessibilityRole="progressbar"
      accessibilityLabel="Cargando"
      accessibilityViewIsModal
    >
      <View style={[styles.card, shadow]}>
        {lottieUrl ? (
          <Render.Lottie src={lottieUrl} visible loop />
        ) : (
          <Ring color={getColor('primary', 100)} arcColor={getColor('primary', 500)} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  veil: {
    zIndex: overlayZIndexes.pageLoader,
    alignItems: 'center',
    justifyContent: 'center',
  },
  card: {
    width: 96,
    height: 96,
    borderRadius: 28,
    backgroundColor: 'white',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
