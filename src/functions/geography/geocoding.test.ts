import { runFunction } from '../../../test/runFunction';

import { buildCallableGeocoding } from './geocoding';

async function findAddress(answer: unknown, googleApiKey = 'key', entryVars = {}, isLeft = false) {
  const asked: string[] = [];
  const alerts: unknown[][] = [];
  const stack = [{ key: 'map' }];
  const request = async ({ url }: { url: string }) => {
    asked.push(url);
    if (isLeft) stack.pop();
    if (answer instanceof Error) throw answer;
    return { data: answer };
  };
  const place = { latitude: '19.4300', longitude: -99.1, ...entryVars };
  const { ran } = await runFunction(buildCallableGeocoding({ request } as never), place, {
    store: {
      getState: () => ({ buildOrders: { googleApis: { googleApiKey } }, routing: { stack } }),
    },
    processor: {
      root: { isInDevelopment: true, alert: (...texts: unknown[]) => alerts.push(texts) },
    },
  });
  return { ran, asked, alerts };
}

const found = {
  formatted_address: 'Av. Juárez 1',
  geometry: { location: { lat: 19.43, lng: -99.1 } },
  address_components: [{ types: ['route'] }, 'x', { types: ['sublocality'], long_name: 'Centro' }],
};

test('an address is reported with its neighbourhood (colony)', async () => {
  const { ran, asked, alerts } = await findAddress({ results: [found] });
  const address = {
    formattedAddress: 'Av. Juárez 1',
    location: { latitude: 19.43, longitude: -99.1 },
    colony: 'Centro',
    details: found,
  };
  expect([ran, alerts]).toEqual([[['success', address]], []]);
  expect(asked).toEqual([expect.stringMatching(/\/geocode\/json\?&latlng=19\.43,-99\.1&key=key$/)]);
});

test.each([
  [new Error('Network Error'), 'Error: Network Error'],
  ['<html>', 'Error to retrieve json response'],
  [{ error_message: 'Over the limit' }, 'Over the limit'],
  [{}, 'Geocoding results are not in response format'],
  [{ results: [] }, 'Details doesn`t have correct format'],
  [{ results: [{ geometry: {} }] }, 'Error: Cannot convert [undefined] to number'],
])('the response %j shows an alert and runs the error callback', async (answer, reason) => {
  const { ran, alerts } = await findAddress(answer);
  expect([ran, alerts]).toEqual([[['error', reason]], [['Error', reason]]]);
});

test('a lookup that fails after the shopper has left the page shows no alert', async () => {
  const { ran, alerts } = await findAddress(new Error('Timeout'), 'key', {}, true);
  expect([ran, alerts]).toEqual([[['error', 'Error: Timeout']], []]);
});

test('no request is sent without an API key and a valid position', async () => {
  expect(await findAddress({}, '')).toMatchObject({
    ran: [['error', 'An api key is required!']],
    asked: [],
  });
  expect(await findAddress({}, 'key', { latitude: 'x' })).toMatchObject({
    ran: [['error', 'Error: Cannot convert [x] to number']],
    asked: [],
  });
});
