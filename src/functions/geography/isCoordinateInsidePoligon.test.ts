import { runFunction } from '../../../test/runFunction';

import { callableIsCoordinateInsidePoligon } from './isCoordinateInsidePoligon';

const corner = (latitude: unknown, longitude: unknown) => ({ latitude, longitude });

/** A delivery area with a notch on its east side. */
const area = {
  a: corner('19.1', '-99.9'),
  b: corner(19.1, -99.1),
  gone: corner(0, -99.1),
  c: corner(19.5, -99.5),
  d: corner(19.9, -99.1),
  e: corner(19.9, -99.9),
};

test.each([
  [19.5, -99.7, { coordinates: area }, ['onInside']],
  ['19.5', '-99.2', { coordinates: Object.values(area) }, ['onOutOf']],
  [19.2, -99.25, { coordinates: area }, ['onInside']],
  [20, -99.5, { coordinates: area }, ['onOutOf']],
  [19.5, -99.7, {}, ['onOutOf']],
  [19.5, -99.7, Object.values(area), ['onError', 'Invalid polygon']],
  ['19,5', -99.7, { coordinates: area }, ['onError', 'Invalid search coordinates']],
  [0, -99.7, { coordinates: area }, ['onError', 'Invalid search coordinates']],
])(
  'the position %s, %s and the area %j run the callback %j',
  async (latitude, longitude, polygon, list) => {
    const entries = { latitude, longitude, polygon };
    const { returned, ran } = await runFunction(callableIsCoordinateInsidePoligon, entries);
    expect([returned, ran]).toEqual([list[0] === 'onInside', [list]]);
  },
);
