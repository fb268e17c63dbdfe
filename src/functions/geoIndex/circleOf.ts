import type { Geopoint } from 'geofire-common';

import { toNumber } from '@/functions/logic/textForms';

import type { Circle } from './openGeoQuery';

/** The circle that a query's entries describe; nothing when one of them is no number. */
export function circleOf(entryVars: Record<string, unknown>): Circle | undefined {
  const { latitude, longitude, radius } = entryVars;
  const numbers = [latitude, longitude, radius].map(toNumber) as [number, number, number];
  if (numbers.some(Number.isNaN)) return undefined;
  return { center: [numbers[0], numbers[1]], radius: numbers[2] };
}

/** A position as the maps take it. */
export const locatedItem = (key: string, [latitude, longitude]: Geopoint) => ({
  keyLocation: key,
  latitude,
  longitude,
  region: { latitude, longitude },
});
