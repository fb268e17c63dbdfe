import { useRef } from 'react';
import { Image, Platform } from 'react-native';
import { Marker } from 'react-native-maps';

import { delay } from '@/shell/async';

import type { MapMarkerProps } from './types';

const SECOND_REDRAW = 100;

/** Android shows markers as still images, which have to be redrawn once their icon has loaded. */
const isAndroid = Platform.OS === 'android';

export function ControlMapMarker({
  rotation,
  degrees,
  icon,
  width,
  height,
  ...props
}: MapMarkerProps) {
  const marker = useRef<React.ComponentRef<typeof Marker>>(null);
  const redraw = async () => {
    if (!isAndroid) return;
    marker.current?.redraw();
    await delay(SECOND_REDRAW);
    marker.current?.redraw();
  };
  return (
    <Marker {...props} ref={marker} rotation={rotation || degrees} tracksViewChanges={!isAndroid}>
      {icon ? (
        <Image
          source={{ uri: icon }}
          style={{ width, height }}
          resizeMode="contain"
          fadeDuration={0}
          onLoad={() => void redraw()}
        />
      ) : undefined}
    </Marker>
  );
}
