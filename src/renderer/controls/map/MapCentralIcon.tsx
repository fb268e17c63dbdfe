import { useContext, useImperativeHandle, useState, type Ref } from 'react';

import { defaultRendererContext } from '@/renderer/context';

import { initializeAnimationValue } from './initializeAnimationValue';

const defaultPicture = require('@/assets/images/app/map-pin.png');

export interface MapCentralIconHandle {
  reportChanging(): void;
}

interface Props {
  ref?: Ref<MapCentralIconHandle>;
  centralIconURL?: string;
  shouldShowCentralIcon: boolean;
}

/** A pin that points to the centre of the map. */
export function MapCentralIcon({ ref, centralIconURL, shouldShowCentralIcon }: Props) {
  const { Render, Animated } = useContext(defaultRendererContext);
  const [animation] = useState(() => initializeAnimationValue(Animated));
  useImperativeHandle(ref, () => ({ reportChanging: () => animation?.reportChanging() }), [
    animation,
  ]);
  if (!shouldShowCentralIcon) return null;
  return (
    <Render.View style={styles.box}>
      <Render.View style={styles.shadow} />
      <Render.AnimatedImage
        source={centralIconURL ? { uri: centralIconURL } : defaultPicture}
        resizeMode="contain"
        style={[styles.picture, { marginTop: animation?.value }]}
      />
    </Render.View>
  );
}

const SIZE = 50;

const styles = {
  box: {
    position: 'absolute',
    left: '50%',
    top: '50%',
    marginLeft: -SIZE / 2,
    marginTop: -SIZE,
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'transparent',
    pointerEvents: 'none',
  },
  picture: { width: '100%', height: SIZE, margin: 0 },
  shadow: {
    position: 'absolute',
    bottom: 0,
    width: 13,
    height: 7,
    borderRadius: 50,
    backgroundColor: 'rgba(128, 128, 128, 0.3)',
  },
} as const;
