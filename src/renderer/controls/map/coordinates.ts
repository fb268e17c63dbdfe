import type { MapPoint } from '@/components/atoms/ControlMap/types';
import { valueIsNumber, valueIsRecord, valueIsString } from '@/shell/values';

const DECIMAL = /^-?\d+(\.\d+)?$/;

const readCoordinate = (value: unknown) => {
  if (valueIsNumber(value)) return value;
  return valueIsString(value) && DECIMAL.test(value) ? Number(Number(value).toFixed(8)) : undefined;
};

/**
 * Reads a coordinate from a number or a text. 0 counts as missing, because empty forms send it.
 * Values beyond 180 degrees also count as missing, because maps fail on them.
 */
export function castNumberToCoordinate(value: unknown): number | undefined {
  const coordinate = readCoordinate(value);
  return coordinate && Math.abs(coordinate) <= 180 ? coordinate : undefined;
}

/** Returns undefined until both coordinates are there, because flows write them one by one. */
export function readPoint(point: unknown): MapPoint | undefined {
  if (!valueIsRecord(point)) return undefined;
  const latitude = castNumberToCoordinate(point.latitude);
  const longitude = castNumberToCoordinate(point.longitude);
  return latitude && longitude ? { latitude, longitude } : undefined;
}

/** Returns the points of a polygon or line in order, without incomplete ones. */
export function getMapPoligonCoordinatesFromUnknown(polygon: unknown): MapPoint[] {
  const corners = valueIsRecord(polygon) ? polygon.coordinates : undefined;
  if (typeof corners !== 'object' || corners === null) return [];
  return Object.values(corners).flatMap((corner: unknown) => readPoint(corner) ?? []);
}
