import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';

import type { SvgImageProps } from './types';

/** Browsers draw SVG files themselves; laid into the page, a foreign file could run scripts. */
export const SvgImage = ({ src = '' }: SvgImageProps) => (
  <Image source={src} contentFit="contain" style={styles.picture} accessibilityLabel="" />
);

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
