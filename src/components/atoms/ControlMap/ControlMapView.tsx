import { useEffect, useRef, useState, type PropsWithChildren, type RefObject } from 'react';

import { wantsLessMotion } from '@/shell/platform/reducedMotion';

import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';

import { DeviceMap } from './DeviceMap';
import type { DeviceMapHandle, MapGestures, MapLook, MapPoint, MapRegion } from './types';

interface Props extends PropsWithChildren<MapLook & MapGestures> {
  style?: AtomStyle;
  /** The initial centre. Use `animateToRegion` to move the map later. */
  region: MapPoint;
  /** Height of the visible area, in degrees of latitude. */
  zoom: number;
  /** Width of the map divided by its height. */
  aspectRatioRef: RefObject<number>;
  animateToRegion?: MapPoint;
  /** Marker identifiers, separated by commas. */
  markerIdsToCenterMapTo?: string;
  showsUserLocation?: boolean;
  onMapReady?: () => void;
  onRegionChange?: (region: MapRegion) => void;
  onRegionChangeComplete?: (region: MapRegion, latitudeDelta: number) => void;
}

const EDGE = 50;
/** Height of a pin, which stands above its position. */
const PIN = 40;
/**
 * Padding above and below the markers. Only the top needs room for a pin, but each side gets half
 * of it, so that the markers are centred.
 */
const HIGH_EDGE = EDGE + PIN / 2;
const edgePadding = { top: HIGH_EDGE, right: EDGE, bottom: HIGH_EDGE, left: EDGE };
/** Duration of a map movement in milliseconds. */
const FLIGHT = 500;
const WHOLE_EARTH = 360;
/** Background until the map has loaded. */
const GROUND = { backgroundColor: '#f0f0ee' };

const regionAround = ({ latitude, longitude }: MapPoint, zoom: number, ratio: number) => ({
  latitude,
  longitude,
  latitudeDelta: zoom,
  longitudeDelta: Math.min(WHOLE_EARTH, ratio * zoom),
});

export function ControlMapView({
  style,
  region,
  zoom,
  aspectRatioRef,
  animateToRegion,
  markerIdsToCenterMapTo,
  onMapReady,
  onRegionChangeComplete,
  ...props
}: Props) {
  const map = useRef<DeviceMapHandle>(null);
  const [isReady, setIsReady] = useState(false);
  const hasFitted = useRef(false);
  const [initialRegion] = useState(() => regionAround(region, zoom, 1));

  useEffect(() => {
    if (!animateToRegion) return;
    const target = regionAround(animateToRegion, zoom, aspectRatioRef.current);
    map.current?.animateToRegion(target, wantsLessMotion() ? 0 : FLIGHT);
  }, [animateToRegion, zoom, aspectRatioRef]);

  // Waits until the map is ready, because it would ignore an earlier request.
  useEffect(() => {
    if (!isReady || !markerIdsToCenterMapTo) return;
    const animated = hasFitted.current && !wantsLessMotion(); // jumps the first time
    map.current?.fitToSuppliedMarkers(markerIdsToCenterMapTo.split(','), { edgePadding, animated });
    hasFitted.current = true;
  }, [isReady, markerIdsToCenterMapTo]);

  return (
    <ControlView style={{ ...GROUND, ...style }}>
      <DeviceMap
        {...props}
        ref={map}
        initialRegion={initialRegion}
        onMapReady={() => {
          setIsReady(true);
          onMapReady?.();
        }}
        onRegionChangeComplete={(newRegion, details) => {
          // Ignores the initial region, which phones report before the map is ready.
          if (!isReady && details?.isGesture === false) return;
          onRegionChangeComplete?.(newRegion, newRegion.latitudeDelta);
        }}
      />
    </ControlView>
  );
}
