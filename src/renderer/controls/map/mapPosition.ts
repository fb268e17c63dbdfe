import { getNumberFromUnknownOrDefault, valueIsRecord } from '@/shell/values';

import { castNumberToCoordinate } from './coordinates';

const CENTRE = { latitude: 19.2573425, longitude: -99.5799814 };
const ZOOM = 0.2;
const CLOSEST = 0.001;
const FARTHEST = 100;

/** Reads the control's position. Each missing coordinate is replaced by its default. */
export function readRegion(region: unknown) {
  const given = valueIsRecord(region) ? region : {};
  return {
    latitude: castNumberToCoordinate(given.latitude) || CENTRE.latitude,
    longitude: castNumberToCoordinate(given.longitude) || CENTRE.longitude,
    isFromCallback: Boolean(given.isFromCallback),
  };
}

/** Reads the zoom, which is the number of degrees of latitude that the map shows. */
export const readZoom = (zoom: unknown) =>
  Math.min(FARTHEST, Math.max(CLOSEST, getNumberFromUnknownOrDefault(zoom, ZOOM)));
