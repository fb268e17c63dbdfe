import type { MapPoint } from '@/components/atoms/ControlMap/types';
import { valueIsControlColorSpecification, type ColorResolver } from '@/renderer/style/colors';
import { getNumberFromUnknownOrDefault, valueIsRecord } from '@/shell/values';

import { getMapPoligonCoordinatesFromUnknown } from './coordinates';

export interface MapPolygonRecord {
  coordinates: MapPoint[];
  strokeWidth: number;
  strokeColor?: string;
  fillColor?: string;
}

const STROKE_WIDTH = 2;
const FILL = '#003892';

interface Polygons {
  polygons: unknown;
  getColorFromSpecification: ColorResolver;
}

/** Returns the polygons with at least one valid corner, by id. */
export function getMapPoligonsFromUnknown({ polygons, getColorFromSpecification }: Polygons) {
  const drawn: Record<string, MapPolygonRecord> = {};
  if (!valueIsRecord(polygons)) return drawn;
  const colorOf = (color: unknown) =>
    valueIsControlColorSpecification(color) ? getColorFromSpecification(color) : undefined;
  for (const [id, polygon] of Object.entries(polygons)) {
    const coordinates = getMapPoligonCoordinatesFromUnknown(polygon);
    if (coordinates.length === 0 || !valueIsRecord(polygon)) continue;
    drawn[id] = {
      coordinates,
      strokeWidth: getNumberFromUnknownOrDefault(polygon.strokeWidth, STROKE_WIDTH),
      strokeColor: colorOf(polygon.strokeColor),
      fillColor: colorOf(polygon.fillColor) ?? FILL,
    };
  }
  return drawn;
}
