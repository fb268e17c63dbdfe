import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useFailedPicture } from '../ControlImage/useFailedPicture';

import { fetchDrawing } from './fetchDrawing';
import type { SvgImageProps } from './types';

/** Browsers do not show an SVG that its server sends as text, but they do as a `data:` URL. */
function useRenamedDrawing(src: string, hasFailed: boolean) {
  const [renamed, setRenamed] = useState({ src: '', address: '' });
  useEffect(() => {
    if (!hasFailed) return undefined;
    let isWanted = true;
    void fetchDrawing(src).then((text) => {
      if (!isWanted || !text) return;
      setRenamed({ src, address: `data:image/svg+xml,${encodeURIComponent(text)}` });
    });
    return () => {
      isWanted = false;
    };
  }, [src, hasFailed]);
  return renamed.src === src ? renamed.address : undefined;
}

/** Shows the SVG as an image: as part of the page, a foreign file could run scripts. */
export function SvgImage({ src = '' }: SvgImageProps) {
  const { hasFailed, fail } = useFailedPicture(src);
  const renamed = useRenamedDrawing(src, hasFailed);
  if (hasFailed && !renamed) return null;
  return (
    <Image
      source={renamed ?? src}
      contentFit="contain"
      style={styles.picture}
      accessibilityLabel=""
      onError={fail}
    />
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
