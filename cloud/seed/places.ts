export interface Position {
  latitude: number;
  longitude: number;
}

/** Fictional positions. Delivery costs depend on the distances between them: see places.test.ts. */
export const places = {
  Vecino: { latitude: 21.0015, longitude: -100.9988 },
  Casa: { latitude: 21.008, longitude: -100.9956 },
  Parque: { latitude: 20.9788, longitude: -100.9773 },
  Limite: { latitude: 20.9641, longitude: -101.0115 },
  Loma: { latitude: 20.966, longitude: -100.9813 },
  Rancho: { latitude: 20.941, longitude: -100.9789 },
  Sierra: { latitude: 20.9214, longitude: -100.9532 },
  Isla: { latitude: 20.99, longitude: -101.04 },
  Oficina: { latitude: 21.0922, longitude: -100.9952 },
  Lago: { latitude: 21.01, longitude: -101.19 },
  Faro: { latitude: 21.0015, longitude: -101.1988 },
} satisfies Record<string, Position>;
export type PlaceName = keyof typeof places;

export const addressOfPlace = (name: string) => `Calle ${name} 10`;

const EARTH_RADIUS = 6371000;
/** How much longer roads are than the straight line. */
const DETOUR = 1.2;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function straightMetres(a: Position, b: Position) {
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  const across = Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude));
  const chord = half(a.latitude, b.latitude) + across * half(a.longitude, b.longitude);
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(chord));
}

export const roadMetres = (a: Position, b: Position) => Math.round(straightMetres(a, b) * DETOUR);

/** Returns the nearest place if it is at most 100 m away. */
export function placeAt(position: Position) {
  const near = Object.entries(places)
    .map(([name, place]) => ({ name, ...place, metres: straightMetres(position, place) }))
    .sort((a, b) => a.metres - b.metres)[0];
  return near && near.metres <= 100 ? near : undefined;
}

/** Whether a road connects the positions. None leads to the island. */
export const hasRoad = (from: Position, to: Position) =>
  ![from, to].some((position) => placeAt(position)?.name === 'Isla');
