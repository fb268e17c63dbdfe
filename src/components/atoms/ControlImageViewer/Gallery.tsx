import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Image,
  StyleSheet,
  useWindowDimensions,
  View,
  type ImageProps,
  type ImageURISource,
} from 'react-native';
import ImageViewer from 'react-native-image-zoom-viewer';

import { ControlText } from '../ControlText';

import { EmptyGallery } from './EmptyGallery';

export interface GalleryProps {
  urls?: string[];
  onClose?: () => void;
}

interface Size {
  width: number;
  height: number;
}

type PictureProps = ImageProps & { url: string; onMeasure: (size: Size) => void };

function Picture({ url, onMeasure, ...props }: PictureProps) {
  const [hasFailed, setHasFailed] = useState(!url);
  const measured = useEffectEvent((width: number, height: number) => onMeasure({ width, height }));
  useEffect(() => {
    // if this fails, the picture keeps the size of the screen
    Image.getSize(
      url,
      (width, height) => measured(width, height),
      () => {},
    );
  }, [url]);
  if (hasFailed) {
    return (
      <View style={[props.style, styles.failed]}>
        <ControlText style={styles.text}>No pudimos cargar la foto</ControlText>
      </View>
    );
  }
  return <Image {...props} resizeMode="contain" onError={() => setHasFailed(true)} />;
}

const noCount = () => <></>;

/** Pictures over the whole screen; a swipe down closes them. */
export function Gallery({ urls = [], onClose }: GalleryProps) {
  const { width, height } = useWindowDimensions();
  const viewer = useRef<ImageViewer>(null);
  if (urls.length === 0) return <EmptyGallery onClose={onClose} />;
  const measure = (url: string) => (size: Size) =>
    viewer.current?.setState(({ imageSizes = [] }) => ({
      imageSizes: imageSizes.map((known, index) =>
        urls[index] === url ? { ...size, status: 'success' } : known,
      ),
    }));
  const drawPicture = (props: ImageProps) => {
    const { uri: url = '' } = props.source as ImageURISource;
    return <Picture {...props} url={url} onMeasure={measure(url)} />;
  };
  return (
    <ImageViewer
      key={urls.join()}
      ref={viewer}
      // Starts with the size of the screen: the viewer remounts pictures without a size on each
      // render, which would end a swipe.
      imageUrls={urls.map((url) => ({ url, width, height }))}
      renderImage={drawPicture}
      renderIndicator={urls.length === 1 ? noCount : undefined}
      enableSwipeDown
      onSwipeDown={onClose}
      saveToLocalByLongPress={false}
    />
  );
}

const styles = StyleSheet.create({
  failed: { alignItems: 'center', justifyContent: 'center' },
  text: { color: 'white', fontSize: 16 },
});
