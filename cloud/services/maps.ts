import type { Call } from '../http';
import { HttpError } from '../http';
import { branches, positionOf } from '../seed/branches';
import { addressOfPlace, hasRoad, placeAt, places, roadMetres } from '../seed/places';
import type { Position } from '../seed/places';

const METRES_PER_SECOND = 8;

const point = (text: string | null): Position => {
  const [latitude = NaN, longitude = NaN] = (text ?? '').split(',').map(Number);
  return { latitude, longitude };
};

const measure = (value: number, unit: string) => ({ value, text: `${value} ${unit}` });
const way = (from: Position, to: Position) => ({
  distance: measure(roadMetres(from, to), 'm'),
  duration: measure(Math.round(roadMetres(from, to) / METRES_PER_SECOND), 's'),
});

/** All addresses that the address search can find. */
const addresses = new Map<string, Position>([
  ...Object.entries(places).map(([name, place]) => [addressOfPlace(name), place] as const),
  ...Object.values(branches).map((branch) => [branch.direccion, positionOf(branch)] as const),
]);

const described = (address: string, { latitude: lat, longitude: lng }: Position) => ({
  place_id: address,
  name: address,
  formatted_address: address,
  vicinity: 'Velmora',
  address_components: [
    { long_name: 'Velmora', short_name: 'Velmora', types: ['sublocality', 'political'] },
  ],
  geometry: { location: { lat, lng } },
  types: ['street_address'],
});

/** Encodes a route in Google's polyline format: the steps between points, 5 bits per character. */
function encodeLine(line: Position[]) {
  let text = '';
  let before = [0, 0];
  for (const { latitude, longitude } of line) {
    const here = [latitude, longitude].map((degrees) => Math.round(degrees * 1e5));
    for (const [position, value] of here.entries()) {
      const step = value - before[position]!;
      let bits = step < 0 ? ~(step << 1) : step << 1;
      for (; bits >= 0x20; bits >>= 5) text += String.fromCharCode((0x20 | (bits & 0x1f)) + 63);
      text += String.fromCharCode(bits + 63);
    }
    before = here;
  }
  return text;
}

const answers: Record<string, (query: URLSearchParams) => object> = {
  geocode(query) {
    const position = point(query.get('latlng'));
    const near = placeAt(position);
    const address = near ? addressOfPlace(near.name) : 'Calle sin nombre';
    return { status: 'OK', results: [described(address, position)] };
  },
  distancematrix(query) {
    const [from, to] = [point(query.get('origins')), point(query.get('destinations'))];
    const element = hasRoad(from, to)
      ? { status: 'OK', ...way(from, to) }
      : { status: 'ZERO_RESULTS' };
    return { status: 'OK', rows: [{ elements: [element] }] };
  },
  directions(query) {
    const [from, to] = [point(query.get('origin')), point(query.get('destination'))];
    if (!hasRoad(from, to)) return { status: 'ZERO_RESULTS', routes: [] };
    const corner = { latitude: to.latitude, longitude: from.longitude };
    const points = encodeLine([from, corner, to]);
    return { status: 'OK', routes: [{ overview_polyline: { points }, legs: [way(from, to)] }] };
  },
  'place/autocomplete'(query) {
    const typed = ` ${(query.get('input') ?? '').trim().toLowerCase()}`;
    const predictions = [...addresses.keys()]
      .filter((address) => ` ${address.toLowerCase()}`.includes(typed))
      .map((address) => ({
        place_id: address,
        description: address,
        structured_formatting: { main_text: address, secondary_text: 'Velmora' },
        types: ['street_address'],
      }));
    return { status: predictions.length ? 'OK' : 'ZERO_RESULTS', predictions };
  },
  'place/details'(query) {
    const address = query.get('placeid') ?? query.get('place_id') ?? '';
    const position = addresses.get(address);
    return position
      ? { status: 'OK', result: described(address, position) }
      : { status: 'NOT_FOUND' };
  },
};

/** Serves Google's map services, whose paths are "maps/api/NAME/json". */
export function maps({ path, query }: Call) {
  const name = /\/maps\/api\/(.+)\/json$/.exec(path)?.[1] ?? '';
  if (!Object.hasOwn(answers, name)) throw new HttpError(404, `No map service ${name}`);
  return { body: answers[name]!(query) };
}
