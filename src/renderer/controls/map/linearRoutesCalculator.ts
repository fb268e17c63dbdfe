import type { MapPoint } from '@/components/atoms/ControlMap/types';
import type { ColorResolver } from '@/renderer/style/colors';
import { getNumberFromUnknownOrDefault, valueIsRecord } from '@/shell/values';

import { getMapPoligonCoordinatesFromUnknown, readPoint } from './coordinates';

export interface MapLineRecord {
  coordinates: MapPoint[];
  width: number;
  color?: string;
}

const WIDTH = 5;
const PRIMARY = { type: 'palette', value: { base: 'primary', shade: 500 } };

/** Returns origin and destination or, if there is neither, all points of the line. */
const pointsOf = (route: Record<string, unknown>) => {
  const ends = [route.origin, route.destination].flatMap((end) => readPoint(end) ?? []);
  return ends.length ? ends : getMapPoligonCoordinatesFromUnknown(route);
};

/** Returns the lines with at least two points, by id. `routes` may also be one route without id. */
export const linearRoutesCalculator = (getColor: ColorResolver) => (routes: unknown) => {
  const drawn: Record<string, MapLineRecord> = {};
  if (!valueIsRecord(routes)) return drawn;
  const isOne = 'origin' in routes || 'destination' in routes;
  for (const [id, route] of Object.entries(isOne ? { route: routes } : routes)) {
    const coordinates = valueIsRecord(route) ? pointsOf(route) : [];
    if (coordinates.length < 2 || !valueIsRecord(route)) continue;
    drawn[id] = {
      coordinates,
      width: getNumberFromUnknownOrDefault(route.width, WIDTH),
      color: getColor(route.color ?? PRIMARY),
    };
  }
  return drawn;
};
