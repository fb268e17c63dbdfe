import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { useOverlayShadow, usePaletteColor } from '@/renderer/style/styleHooks';
import { appStateSelectLoadingPage } from '@/shell/appState/selectors';
import { useHasPassed } from '@/shell/useHasPassed';

import { Spinning } from './Spinning';
import { useLayerFocus } from './useLayerFocus';

const Ring = ({ color, arcColor }: { color?: string; arcColor?: string }) => (
  <Spinning>
    <View style={[styles.ring, { borderColor: color, borderTopColor: arcColor }]} />
  </Spinning>
);

/**
 * After a while, asks the shopper to check the connection: a flow that saves data to the database
 * waits until the app is online.
 */
function SlowNotice() {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const [shownAt] = useState(Date.now);
  if (!useHasPassed(shownAt + 8_000)) return null;
  const colors = { color: getColor('black', 600), backgroundColor: getColor('black', 50) };
  return (
    <Render.Text style={{ ...styles.notice, ...colors }}>
      {'Está tardando más de lo normal.\nRevisa tu conexión a internet.'}
    </Render.Text>
  );
}

const NAME = 'Cargando';

/** Covers the page while a flow runs, so that nothing is ordered or paid twice. */
export function LoadingPageRenderer() {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const shadow = useOverlayShadow();
  const { lottieUrl } = useAppStateSelector(appStateSelectLoadingPage);
  const layer = useLayerFocus({ name: NAME, leavesFields: true });
  return (
    <View
      {...layer}
      style={[
        StyleSheet.absoluteFill,
        styles.veil,
        { backgroundColor: getColor('black', 50, 0.8) },
      ]}
      accessibilityRole="progressbar"
      accessibilityLabel={NAME}
    >
      <View style={[styles.card, shadow]}>
        {lottieUrl ? (
          <Render.Lottie src={lottieUrl} visible loop />
        ) : (
          <Ring color={getColor('primary', 100)} arcColor={getColor('primary', 500)} />
        )}
      </View>
      <SlowNotice />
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
  ring: { width: 48, height: 48, borderWidth: 5, borderRadius: 24 },
  notice: {
    position: 'absolute',
    top: '50%',
    left: 0,
    right: 0,
    marginTop: 56,
    paddingVertical: 8,
    fontSize: 16,
    lineHeight: 22,
    textAlign: 'center',
  },
});
