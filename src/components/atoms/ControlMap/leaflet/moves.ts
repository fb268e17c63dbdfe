import { latLngBounds, Marker, type LatLngTuple, type Map as LeafletMap } from 'leaflet';

import type { FitOptions, MapRegion } from '../types';

import { spanOf, zoomOf } from './zoom';

/** Duration of a map movement in seconds. */
const FLIGHT = 0.5;
/** In map heights. Over longer distances the map jumps, as an animation would only be a blur. */
const FARTHEST_FLIGHT = 4;
/** Limits the zoom for a single marker, which would otherwise be shown as close as possible. */
const CLOSEST_FIT = 17;

/** Makes `setView` jump exactly to its target. The option is missing from Leaflet's types. */
export const AT_ONCE: object = { reset: true };

export const viewOf = (region: MapRegion, height: number): [LatLngTuple, number] => [
  [region.latitude, region.longitude],
  zoomOf(region.latitude, region.latitudeDelta, height),
];

export function regionOf(map: LeafletMap): MapRegion {
  const { lat, lng } = map.getCenter();
  const bounds = map.getBounds();
  return {
    latitude: lat,
    longitude: lng,
    latitudeDelta: spanOf(lat, map.getZoom(), map.getSize().y),
    longitudeDelta: bounds.getEast() - bounds.getWest(),
  };
}

/** Moves the map exactly to the region, because shoppers choose a place by the map's centre. */
export function moveTo(map: LeafletMap, region: MapRegion, duration: number) {
  const size = map.getSize();
  const [middle, zoom] = viewOf(region, size.y);
  const distance = map.latLngToContainerPoint(middle).distanceTo(size.divideBy(2));
  const isThere = distance < 0.01 && Math.abs(zoom - map.getZoom()) < 0.001;
  if (isThere) map.fire('moveend');
  else if (!duration || distance > size.y * FARTHEST_FLIGHT) map.setView(middle, zoom, AT_ONCE);
  else map.flyTo(middle, zoom, { duration: duration / 1000 });
}

export function fitToMarkers(map: LeafletMap, identifiers: string[], options: FitOptions) {
  const bounds = latLngBounds([]);
  map.eachLayer((layer) => {
    const isWanted = layer instanceof Marker && identifiers.includes(layer.options.alt ?? '');
    if (isWanted) bounds.extend(layer.getLatLng());
  });
  const { edgePadding: room, animated } = options;
  const { x, y } = map.getSize();
  // reduces the padding on small maps, so that there is room left for the markers
  const share = Math.min(
    1,
    x / 2 / (room.left + room.right),
    (y * 2) / 3 / (room.top + room.bottom),
  );
  if (!bounds.isValid()) return;
  map[animated ? 'flyToBounds' : 'fitBounds'](bounds, {
    paddingTopLeft: [room.left * share, room.top * share],
    paddingBottomRight: [room.right * share, room.bottom * share],
    maxZoom: CLOSEST_FIT,
    animate: animated,
    duration: FLIGHT,
  });
}
