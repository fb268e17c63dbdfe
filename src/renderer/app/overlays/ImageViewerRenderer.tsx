import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { useLayerFocus } from '@/renderer/page/useLayerFocus';
import type { ImageViewerContext } from '@/shell/applicationStore/types';

interface Props {
  imageViewerContext: ImageViewerContext;
}

export function ImageViewerRenderer({ imageViewerContext }: Props) {
  const { Render, functions } = useContext(defaultRendererContext);
  const close = () => functions.processor.root.openImageViewer({ isOpened: false });
  const layer = useLayerFocus({ name: 'Fotos' });
  return (
    <View {...layer} style={[StyleSheet.absoluteFill, styles.layer]}>
      <Render.StatusBar barStyle="light-content" backgroundColor="black" />
      <Render.ImageViewer urls={imageViewerContext.urls} onClose={close} />
      <Render.SafeAreaView style={styles.corner}>
        <Render.TouchableOpacity accessibilityLabel="Cerrar" style={styles.close} onPress={close}>
          <Render.SvgIcon name="close" size={24} color="white" />
        </Render.TouchableOpacity>
      </Render.SafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: overlayZIndexes.bottomMenu, backgroundColor: 'black' },
  corner: { position: 'absolute', top: 0, right: 0 },
  close: {
    margin: 4,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
