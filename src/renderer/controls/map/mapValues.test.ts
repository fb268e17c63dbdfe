import { castNumberToCoordinate } from './coordinates';
import { getMapPoligonsFromUnknown } from './getMapPoligonsFromUnknown';
import { linearRoutesCalculator } from './linearRoutesCalculator';
import { readRegion, readZoom } from './mapPosition';
import { mapThemeStyles } from './mapThemeStyles';
import { reduceValidCircle } from './reduceValidCircle';
import { reduceValidMarkers } from './reduceValidMarkers';

const getColor = (color: any) => (color?.type === 'custom' ? color.value : 'green');
const here = { latitude: 19.5, longitude: '-99.1' };
const read = { latitude: 19.5, longitude: -99.1 };

test.each([
  ['19.4326', 19.4326],
  ['-99.123456789', -99.12345679],
  [19.123456789, 19.123456789],
  ...[' 19.4', '+19', '1e2', '19.', '', 0, 21000000, null, undefined, {}].map((value) => [
    value,
    undefined,
  ]),
])('the coordinate %j is read as %j', (value, coordinate) => {
  expect(castNumberToCoordinate(value)).toBe(coordinate);
});

test.each([
  ['0.007', 0.007],
  ['cerca', 0.2],
  [undefined, 0.2],
  [0, 0.001],
  [500, 100],
])('the zoom %j spans %j degrees', (zoom, span) => {
  expect(readZoom(zoom)).toBe(span);
});

test('a missing coordinate is replaced by its default without changing the other one', () => {
  expect(readRegion({ latitude: '19.4326', isFromCallback: 1 })).toEqual({
    latitude: 19.4326,
    longitude: -99.5799814,
    isFromCallback: true,
  });
});

test('markers without two valid coordinates are left out', () => {
  const markers = { a: here, b: { ...here, latitude: 0 }, c: { latitude: 19 }, d: 'x' };
  expect(reduceValidMarkers(markers)).toEqual([
    {
      identifier: 'a',
      coordinate: read,
      title: 'a',
      description: '',
      rotation: 0,
      icon: undefined,
      width: 30,
      height: 30,
      degrees: 0,
      marker: here,
    },
  ]);
  expect(reduceValidMarkers([here])).toBeNull();
});

test('the corners of a polygon can be given as a list or a record', () => {
  const polygons = {
    record: { coordinates: { 1: here, 0: { latitude: 20, longitude: -99 }, 2: {} } },
    list: { coordinates: [here], strokeWidth: '4', fillColor: { type: 'custom', value: 'red' } },
    empty: { coordinates: [{}] },
  };
  expect(getMapPoligonsFromUnknown({ polygons, getColorFromSpecification: getColor })).toEqual({
    record: {
      coordinates: [{ latitude: 20, longitude: -99 }, read],
      strokeWidth: 2,
      strokeColor: undefined,
      fillColor: '#003892',
    },
    list: { coordinates: [read], strokeWidth: 4, strokeColor: undefined, fillColor: 'red' },
  });
});

test.each([
  ['a route without a destination is not drawn', { origin: here }, {}],
  ['a single route needs no id', { origin: here, destination: here }, { route: [read, read] }],
  [
    'routes with ids are drawn if they have two points',
    { a: { coordinates: [here, here, here] }, b: { origin: here, destination: {} }, color: 'x' },
    { a: [read, read, read] },
  ],
])('%s', (_, routes, drawn) => {
  const lines = Object.entries(linearRoutesCalculator(getColor)(routes));
  expect(Object.fromEntries(lines.map(([id, line]) => [id, line.coordinates]))).toEqual(drawn);
});

test('a circle without a centre or a radius is left out', () => {
  const areas = { a: { center: here, radius: '300' }, b: { center: here }, c: { radius: 3 } };
  expect(reduceValidCircle(areas, getColor)).toEqual({
    a: { center: read, radius: 300, strokeWidth: 2, strokeColor: 'green', fillColor: 'green' },
  });
});

test('a rule of a map theme can name a feature, an element or both', () => {
  const land = { featureType: 'administrative.land_parcel', elementType: undefined };
  const text = { featureType: 'water', elementType: 'labels.text.fill' };
  const { dark } = mapThemeStyles;
  expect(dark[0]).toEqual({ elementType: 'geometry', stylers: [{ color: '#212121' }] });
  expect(dark).toContainEqual({ ...land, stylers: [{ visibility: 'off' }] });
  expect(dark).toContainEqual({ ...text, stylers: [{ color: '#3d3d3d' }] });
});
