import type { MapPoint } from '@/components/atoms/ControlMap/types';
import { valueIsNumber, valueIsRecord, valueIsString } from '@/shell/values';

const DECIMAL = /^-?\d+(\.\d+)?$/;

const readCoordinate = (value: unknown) => {
  if (valueIsNumber(value)) return value;
  return valueIsString(value) && DECIMAL.test(value) ? Number(Number(value).toFixed(8)) : undefined;
};

/**
 * A coordinate from a number or a text. Exactly 0 counts as missing: it is what empty forms send. So
 * does what lies nowhere on earth: maps fail on it.
 */
export function castNumberToCoordinate(value: unknown): number | undefined {
  const coordinate = readCoordinate(value);
  return coordinate && Math.abs(coordinate) <= 180 ? coordinate : undefined;
}

/** Flows write a point's members one by one: it counts once both are there. */
export function readPoint(point: unknown): MapPoint | undefined {
  if (!valueIsRecord(point)) return undefined;
  const latitude = castNumberToCoordinate(point.latitude);
  const longitude = castNumberToCoordinate(point.longitude);
  return latitude && longitude ? { latitude, longitude } : undefined;
}

/** The corners of an area, in order; those that miss a coordinate are left out. */
export function getMapPoligonCoordinatesFromUnknown(polygon: unknown): MapPoint[] {
  const corners = valueIsRecord(polygon) ? polygon.coordinates : undefined;
  if (typeof corners !== 'object' || corners === null) return [];
  return Object.values(corners).flatMap((corner: unknown) => readPoint(corner) ?? []);
}
