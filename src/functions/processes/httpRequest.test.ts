import type { Callable } from '@/processor/types';

import { runFunction } from '../../../test/runFunction';

import { createFormDataCallable } from './createFormData';
import { buildCallableHttpRequest, type HttpClient } from './httpRequest';

const CLUB = 'https://club.test';

const send = (
  entryVars: Record<string, unknown>,
  client: HttpClient = async () => ({ data: 1 }),
) => {
  const httpClient = jest.fn(client);
  return runFunction(buildCallableHttpRequest(httpClient) as Callable, entryVars).then(
    ({ ran }) => ({
      ran,
      requests: httpClient.mock.calls,
    }),
  );
};

test('httpRequest sends the request and reports the whole response', async () => {
  const data = createFormDataCallable({ entryVars: { s: { a: '1', b: '2' } } } as never);
  expect([...data!.entries()]).toEqual([
    ['a', '1'],
    ['b', '2'],
  ]);
  const { ran, requests } = await send({ m: CLUB, n: 'p', s: data, u: { a: 1 } });
  expect(requests).toEqual([
    [{ url: CLUB, method: 'post', params: undefined, data, headers: { a: 1 } }],
  ]);
  expect(ran).toEqual([['q', { data: 1 }]]);
});

test.each([
  [{ n: 'o' }, 'Ulr is not a string'],
  [{ m: CLUB, n: 'get' }, 'Method is invalid: get'],
  [{ m: CLUB, n: 'o', r: 'a=1' }, 'Query params is not a record'],
  [{ m: CLUB, n: 'o', s: [1] }, 'Data is not a record or an string'],
  [{ m: CLUB, n: 'o', u: { a: {} } }, 'Headers is not a record of string, number or boolean'],
])('a request with %j is refused', async (entryVars, text) => {
  expect(await send(entryVars)).toEqual({ ran: [['l', `Validation: ${text}`]], requests: [] });
});

test.each([
  [{ response: { status: 404 } }, { status: 404 }],
  [new Error('Network Error'), undefined],
])('a failed request reports the response, if there is one', async (failure, answer) => {
  const { ran } = await send({ m: CLUB, n: 'o' }, async () => {
    throw failure;
  });
  expect(ran).toEqual([['l', answer]]);
});

test.each(['', 'club.test/saldo', '/saldo', 'undefined'])(
  'the URL %j is rejected, because the host of the app would answer with its own page',
  async (m) => {
    expect(await send({ m, n: 'o' })).toEqual({ ran: [['l', undefined]], requests: [] });
  },
);
