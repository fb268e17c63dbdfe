import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useFailedPicture } from '../ControlImage/useFailedPicture';

import { fetchDrawing } from './fetchDrawing';
import type { SvgImageProps } from './types';

/**
 * Once an SVG has failed to load, returns it as a `data:` URL. Browsers refuse an SVG that its
 * server sends as plain text.
 */
function useDataUrl(src: string, hasFailed: boolean) {
  const [loaded, setLoaded] = useState({ src: '', dataUrl: '' });
  useEffect(() => {
    if (!hasFailed) return undefined;
    let isWanted = true;
    void fetchDrawing(src).then((text) => {
      if (!isWanted || !text) return;
      setLoaded({ src, dataUrl: `data:image/svg+xml,${encodeURIComponent(text)}` });
    });
    return () => {
      isWanted = false;
    };
  }, [src, hasFailed]);
  return loaded.src === src ? loaded.dataUrl : undefined;
}

/** Shows the SVG as an image: as part of the page, a foreign file could run scripts. */
export function SvgImage({ src = '' }: SvgImageProps) {
  const { hasFailed, fail } = useFailedPicture(src);
  const dataUrl = useDataUrl(src, hasFailed);
  if (hasFailed && !dataUrl) return null;
  return (
    <Image
      source={dataUrl ?? src}
      contentFit="contain"
      style={styles.picture}
      accessibilityLabel=""
      onError={fail}
    />
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
