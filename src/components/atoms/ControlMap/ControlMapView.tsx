import { useEffect, useRef, useState, type PropsWithChildren, type RefObject } from 'react';

import { wantsLessMotion } from '@/shell/platform/reducedMotion';

import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';

import { DeviceMap } from './DeviceMap';
import type { DeviceMapHandle, MapGestures, MapLook, MapPoint, MapRegion } from './types';

interface Props extends PropsWithChildren<MapLook & MapGestures> {
  style?: AtomStyle;
  /** Where the map begins; it moves by `animateToRegion` only. */
  region: MapPoint;
  /** The degrees of latitude that the map shows. */
  zoom: number;
  /** Width by height of the map's box. */
  aspectRatioRef: RefObject<number>;
  animateToRegion?: MapPoint;
  /** Identifiers with "," between them. */
  markerIdsToCenterMapTo?: string;
  showsUserLocation?: boolean;
  onMapReady?: () => void;
  onRegionChange?: (region: MapRegion) => void;
  onRegionChangeComplete?: (region: MapRegion, latitudeDelta: number) => void;
}

const EDGE = 50;
/** Pins stand above their place. */
const PIN = 40;
const edgePadding = { top: EDGE + PIN, right: EDGE, bottom: EDGE, left: EDGE };
/** In milliseconds. */
const FLIGHT = 500;
const WHOLE_EARTH = 360;
/** Until the map is there. */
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

  // A map that is not ready yet drops the request.
  useEffect(() => {
    if (!isReady || !markerIdsToCenterMapTo) return;
    const animated = hasFitted.current && !wantsLessMotion(); // a new map opens fitted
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
        onRegionChangeComplete={(rest, details) => {
          // Phones tell where a map began before it is ready: its place is yet to come.
          if (!isReady && details?.isGesture === false) return;
          onRegionChangeComplete?.(rest, rest.latitudeDelta);
        }}
      />
    </ControlView>
  );
}
