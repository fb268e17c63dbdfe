import type { Position } from './places';

const WEEK = ['lunes', 'martes', 'miércoles', 'jueves', 'viernes', 'sábado', 'domingo'];
const everyDay = (hours: object) => Object.fromEntries(WEEK.map((day) => [day, hours]));

/** Opening hours. The demo needs one branch that is always open, and one that is always closed. */
const ALL_DAY = everyDay({ Abierto: '1' });
const DAYTIME = {
  ...everyDay({ Apertura: '7:00', Cierre: '22:00' }),
  domingo: { Apertura: '8:00', Cierre: '20:00' },
};
const CLOSED = everyDay({ Abierto: '0' });

const branch = (
  division: string,
  name: string,
  street: string,
  [latitude, longitude]: [string, string],
  reach: string,
  hours: object,
) => ({
  division,
  sucursal: `Velmora ${name}`,
  direccion: `${street} ${name} 1`,
  telefono: `+52 55 0000 ${division}`,
  latitude,
  longitude,
  distanciaMax: reach,
  Horarios: hours,
});

export const branches = {
  '7120': branch('7120', 'Centro', 'Avenida', ['21.0', '-101.0'], '10', ALL_DAY),
  '7125': branch('7125', 'Norte', 'Avenida', ['21.1', '-101.0'], '5', DAYTIME),
  '7333': branch('7333', 'Lago', 'Paseo', ['21.0', '-101.2'], '12', CLOSED),
};
export type BranchCode = keyof typeof branches;

export const positionOf = (place: { latitude: string; longitude: string }): Position => ({
  latitude: Number(place.latitude),
  longitude: Number(place.longitude),
});

/** Adds an entry "0" for the administration, as in the real store. The app must hide this entry. */
export const branchRecords = { ...branches, '0': { division: '0', sucursal: 'Sin sucursal' } };

const outline = (south: number, north: number, west: number, east: number): Position[] => [
  { latitude: south, longitude: west },
  { latitude: north, longitude: west },
  { latitude: north, longitude: east },
  { latitude: south, longitude: east },
];

/** Delivery areas. Where these two overlap, the last one in this list applies. */
export const polygons = {
  'area-a': {
    tienda: '7333',
    minimoDeCompra: 300,
    coordinates: { coordinates: outline(20.98, 21.02, -101.22, -101.18) },
  },
  'area-b': {
    tienda: '7333',
    minimoDeCompra: '500',
    coordinates: { coordinates: outline(21.0, 21.04, -101.2, -101.16) },
  },
};
