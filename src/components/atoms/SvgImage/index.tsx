import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { SvgCssUri } from 'react-native-svg/css';

import { useFailedPicture } from '../ControlImage/useFailedPicture';

import type { SvgImageProps } from './types';

/** Falls back to a normal picture, because `src` may change to a file that is not an SVG. */
export function SvgImage({ src = '' }: SvgImageProps) {
  const { hasFailed, fail } = useFailedPicture(src);
  return hasFailed ? (
    <Image source={src} contentFit="contain" style={styles.picture} />
  ) : (
    <SvgCssUri uri={src} width="100%" height="100%" fill="#000000" onError={fail} />
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
