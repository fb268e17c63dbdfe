interface Stretch {
  latitudeOrigin: number;
  longitudeOrigin: number;
  latitudeDestination: number;
  longitudeDestination: number;
}

const MILES_PER_DEGREE = 60 * 1.1515;
const UNITS_PER_MILE: Record<string, number | undefined> = { K: 1.609344, N: 0.8684 };

const radians = (degrees: number) => (Math.PI * degrees) / 180;

/** Straight-line distance in kilometres ("K"), nautical miles ("N") or, for other units, miles. */
export function distance({ unit, ...stretch }: Stretch & { unit: string }) {
  const { latitudeOrigin, longitudeOrigin, latitudeDestination, longitudeDestination } = stretch;
  if (latitudeOrigin === latitudeDestination && longitudeOrigin === longitudeDestination) return 0;
  const [from, to] = [radians(latitudeOrigin), radians(latitudeDestination)];
  const turn = radians(longitudeOrigin - longitudeDestination);
  const cosine = Math.sin(from) * Math.sin(to) + Math.cos(from) * Math.cos(to) * Math.cos(turn);
  // Rounding errors can push the cosine slightly beyond 1 or -1, for which `acos` returns NaN.
  const arc = (Math.acos(Math.min(1, Math.max(-1, cosine))) * 180) / Math.PI;
  return arc * MILES_PER_DEGREE * (UNITS_PER_MILE[unit] ?? 1);
}
