import { runFunction } from '../../../test/runFunction';

import { distance } from './distance';
import { buildCallableGetDistance } from './getDistance';
import { getGoogleDistanceMatrix } from './getGoogleDistanceMatrix';

const stretch = {
  latitudeOrigin: '19.4326',
  longitudeOrigin: -99.1332,
  latitudeDestination: 19.427,
  longitudeDestination: '-99.1677',
};

interface Answer {
  rows?: unknown[];
}

/** Measures a distance with a given response from Google, and also returns the requests. */
async function measure(entryVars: object, answer: Answer = {}, googleApiKey?: string) {
  const asked: { params?: object }[] = [];
  const request = async (question: object) => {
    asked.push(question);
    return { data: answer };
  };
  const kind = buildCallableGetDistance({
    getGoogleDistanceMatrix: getGoogleDistanceMatrix({ request } as never),
  });
  const store = { getState: () => ({ buildOrders: { googleApis: { googleApiKey } } }) };
  const { ran } = await runFunction(kind, { ...stretch, ...entryVars }, { store });
  return { ran, asked };
}

const route = (element: object) => ({ rows: [{ elements: [element] }] });
const far = {
  status: 'OK',
  distance: { text: '', value: 5100 },
  duration: { text: '', value: 600 },
};

test('a straight-line distance is computed without the service', async () => {
  const { ran } = await measure({ mode: 'linear' });
  expect(ran).toEqual([
    ['success', { meters: '3670.8', kilometers: expect.closeTo(3.6707725296, 9) }],
  ]);
  const here = { latitudeDestination: 19.4326, longitudeDestination: -99.1332 };
  const { ran: near } = await measure({ mode: 'linear', ...here });
  expect(near).toEqual([['success', { meters: '0.0', kilometers: 0 }]]);
});

test('opposite points of the earth are half its circumference apart', () => {
  const [latitudeOrigin, longitudeOrigin] = [19.3, -99.1];
  const opposite = { latitudeDestination: -19.3, longitudeDestination: 80.9 };
  const kilometers = distance({ latitudeOrigin, longitudeOrigin, ...opposite, unit: 'K' });
  expect(kilometers).toBeCloseTo(180 * 111.18957696, 3);
});

test('the distance by road is requested for a car', async () => {
  const { ran, asked } = await measure({ mode: 'route' }, route(far), 'key');
  expect(ran).toEqual([['success', { meters: 5100, kilometers: 5.1, estimatedTime: 600 }]]);
  expect(asked).toEqual([
    expect.objectContaining({
      params: expect.objectContaining({
        origins: '19.4326,-99.1332',
        destinations: '19.427,-99.1677',
        mode: 'driving',
        key: 'key',
      }),
    }),
  ]);
});

test.each([
  [{ mode: 'Linear' }, {}, 'Invalid mode to calculate distance: Linear'],
  [{ mode: 'linear', latitudeOrigin: 'x' }, {}, 'Origin latitude should be a number: [x]'],
  [{ mode: 'route' }, { rows: [] }, 'Incorrect response value format'],
  [{ mode: 'route' }, route({ ...far, status: 'ZERO_RESULTS' }), 'No route between points'],
])('a measurement with %j and the response %j fails: %s', async (entryVars, answer, reason) => {
  expect((await measure(entryVars, answer, 'key')).ran).toEqual([['error', reason]]);
});

test('the distance by road is not requested without an API key', async () => {
  const { ran, asked } = await measure({ mode: 'route' });
  expect(ran).toEqual([['error', expect.stringContaining('you need to set a google API key')]]);
  expect(asked).toEqual([]);
});
