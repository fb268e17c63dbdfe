import { Image, type ImageContentFit } from 'expo-image';
import type { PropsWithChildren, ReactNode } from 'react';
import { Image as PlainImage, StyleSheet, View } from 'react-native';

import type { ResizeMode } from '@/definition/controlRecords';

import { latePresses, type LatePresses } from '../ControlView/latePresses';
import { cmViewStyleToNativeViewStyle, type AtomStyle } from '../ControlView/viewStyle';

import { resolveSource, type Picture } from './source';
import { useFailedPicture } from './useFailedPicture';

interface Props extends LatePresses {
  source?: unknown;
  resizeMode?: ResizeMode;
  style?: AtomStyle;
  /** Text for screen readers. A picture without it counts as decoration. */
  alt?: string;
  /** Shown if there is no picture or it cannot be loaded. */
  fallback?: ReactNode;
  onError?: () => void;
}

const FITS: Partial<Record<ResizeMode, ImageContentFit>> = {
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
};

const drawPicture = (
  { source, isRemote }: Picture,
  { resizeMode = 'cover', alt = '', onError }: Props,
) =>
  resizeMode === 'repeat' ? (
    <PlainImage source={source} style={StyleSheet.absoluteFill} onError={onError} />
  ) : (
    <Image
      source={source}
      contentFit={FITS[resizeMode] ?? 'cover'}
      style={StyleSheet.absoluteFill}
      onError={onError}
      // Set even if it is empty: otherwise screen readers in browsers would read the file name.
      accessibilityLabel={alt}
      accessible={alt !== ''}
      cachePolicy={isRemote ? 'memory-disk' : undefined}
      priority={isRemote ? 'high' : undefined}
    />
  );

/**
 * A picture in its own box, with the children on top. If it cannot be loaded, the box shows
 * `fallback` or stays empty, instead of showing the browser's icon for a broken image.
 */
export function ControlImage({ children, ...props }: PropsWithChildren<Props>) {
  const picture = resolveSource(props.source);
  const name = JSON.stringify(picture?.source);
  const { hasFailed, fail } = useFailedPicture(name);
  const onError = () => {
    fail();
    props.onError?.();
  };
  return (
    <View style={[styles.box, cmViewStyleToNativeViewStyle(props.style)]} {...latePresses(props)}>
      {picture && !hasFailed ? drawPicture(picture, { ...props, onError }) : props.fallback}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
