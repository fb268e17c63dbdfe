import * as leaflet from 'leaflet';
import { useEffect, useEffectEvent, useImperativeHandle, useMemo } from 'react';

import type { DeviceMapProps, MapGestures } from '../types';

import { addMapStyles } from './addMapStyles';
import { buildGround } from './buildGround';
import { LeafletContext } from './context';
import { fitToMarkers, moveTo, regionOf } from './moves';
import { useLeafletMap } from './useLeafletMap';
import { useShopperPosition } from './useShopperPosition';

addMapStyles();

/** The `zIndex` makes a stacking context, so that the map's panes stay beneath overlays. */
const BOX = {
  position: 'absolute',
  inset: 0,
  zIndex: 0,
  background: '#f0f0ee',
  font: '14px Lato, sans-serif',
} as const;

function useGestures(map: leaflet.Map | undefined, { scrollEnabled, zoomEnabled }: MapGestures) {
  useEffect(() => {
    if (!map) return;
    const drags = [map.dragging, map.keyboard];
    const zooms = [map.touchZoom, map.doubleClickZoom, map.scrollWheelZoom, map.boxZoom];
    for (const gesture of drags) gesture[scrollEnabled ? 'enable' : 'disable']();
    for (const gesture of zooms) gesture[zoomEnabled ? 'enable' : 'disable']();
  }, [map, scrollEnabled, zoomEnabled]);
}

export function LeafletMap({ ref, initialRegion, children, ...props }: DeviceMapProps) {
  const { map, setBox } = useLeafletMap(initialRegion);
  const { customMapStyle, mapType } = props;
  const changing = useEffectEvent(() => map && props.onRegionChange?.(regionOf(map)));
  const changed = useEffectEvent(() => map && props.onRegionChangeComplete?.(regionOf(map)));
  const ready = useEffectEvent(() => props.onMapReady?.());

  useGestures(map, props);
  useShopperPosition(map, props.showsUserLocation);
  useImperativeHandle(
    ref,
    () => ({
      animateToRegion: (region, duration) => map && moveTo(map, region, duration),
      fitToSuppliedMarkers: (identifiers, options) =>
        map && fitToMarkers(map, identifiers, options),
    }),
    [map],
  );
  useEffect(() => {
    if (!map) return undefined;
    const ground = buildGround({ customMapStyle, mapType }).addTo(map);
    return () => void ground.remove();
  }, [map, customMapStyle, mapType]);
  useEffect(() => {
    if (!map) return undefined;
    const listeners = { move: () => void changing(), moveend: () => void changed() };
    map.on(listeners);
    ready();
    return () => void map.off(listeners);
  }, [map]);

  const surroundings = useMemo(() => map && { leaflet, map }, [map]);
  return (
    <div ref={setBox} role="group" aria-label="Mapa" style={BOX}>
      {surroundings && <LeafletContext value={surroundings}>{children}</LeafletContext>}
    </div>
  );
}
