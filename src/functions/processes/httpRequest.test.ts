import type { Callable } from '@/processor/types';

import { runFunction } from '../../../test/runFunction';

import { createFormDataCallable } from './createFormData';
import { buildCallableHttpRequest, type HttpClient } from './httpRequest';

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

test('sends the request and hands on the whole answer', async () => {
  const data = createFormDataCallable({ entryVars: { s: { a: '1', b: '2' } } } as never);
  expect([...data!.entries()]).toEqual([
    ['a', '1'],
    ['b', '2'],
  ]);
  const { ran, requests } = await send({ m: 'https://club.test', n: 'p', s: data, u: { a: 1 } });
  expect(requests).toEqual([
    [{ url: 'https://club.test', method: 'post', params: undefined, data, headers: { a: 1 } }],
  ]);
  expect(ran).toEqual([['q', { data: 1 }]]);
});

test.each([
  [{ n: 'o' }, 'Ulr is not a string'],
  [{ m: '', n: 'get' }, 'Method is invalid: get'],
  [{ m: '', n: 'o', r: 'a=1' }, 'Query params is not a record'],
  [{ m: '', n: 'o', s: [1] }, 'Data is not a record or an string'],
  [{ m: '', n: 'o', u: { a: {} } }, 'Headers is not a record of string, number or boolean'],
])('%j is refused', async (entryVars, text) => {
  expect(await send(entryVars)).toEqual({ ran: [['l', `Validation: ${text}`]], requests: [] });
});

test.each([
  [{ response: { status: 404 } }, { status: 404 }],
  [new Error('Network Error'), undefined],
])('a failure hands on the answer that there was', async (failure, answer) => {
  const { ran } = await send({ m: '', n: 'o' }, async () => {
    throw failure;
  });
  expect(ran).toEqual([['l', answer]]);
});
