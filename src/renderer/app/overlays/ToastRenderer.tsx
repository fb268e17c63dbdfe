import { useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { useBottomBarHeight } from '@/renderer/page/bottomBarHeight';
import { useOverlayShadow, usePaletteColor } from '@/renderer/style/styleHooks';
import { announce } from '@/shell/platform/announce';
import { listenToasts, type Toast } from '@/shell/platform/toast';

const DURATIONS = { short: 2000, long: 3500 };
const EDGE = 32;
const FILLS = { flex: 1 };
const PLACES = { top: 'flex-start', center: 'center', bottom: 'flex-end' } as const;

/**
 * Shows a short message that lets presses through and disappears by itself. The `status` element is
 * always there: screen readers only announce changes in a live region that already exists.
 */
export function ToastRenderer() {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const shadow = useOverlayShadow();
  const [toast, setToast] = useState<Toast>();
  const barHeight = useBottomBarHeight();
  useEffect(() => listenToasts((shown) => setToast({ ...shown })), []);
  useEffect(() => {
    if (!toast) return undefined;
    announce(toast.message);
    // Keeps a newer toast, which may not be drawn yet on a busy phone.
    const end = () => setToast((latest) => (latest === toast ? undefined : latest));
    const timer = setTimeout(end, DURATIONS[toast.duration]);
    return () => clearTimeout(timer);
  }, [toast]);

  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]} pointerEvents="none" role="status">
      {toast && (
        <Render.SafeAreaView style={FILLS}>
          <View
            style={[
              styles.room,
              { justifyContent: PLACES[toast.gravity], marginBottom: EDGE + barHeight },
            ]}
          >
            <Render.View
              style={{ ...styles.toast, ...shadow, backgroundColor: getColor('black', 900) }}
            >
              <Render.Text style={styles.text}>{toast.message}</Render.Text>
            </Render.View>
          </View>
        </Render.SafeAreaView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: overlayZIndexes.pageLoader + 1 },
  room: { flex: 1, alignItems: 'center', marginTop: EDGE, marginHorizontal: 16 },
  toast: {
    borderRadius: 26,
    paddingVertical: 16,
    paddingHorizontal: 24,
  },
  text: { color: 'white', fontSize: 16 },
});
