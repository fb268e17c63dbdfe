/** @jest-environment node */
import { ref, set } from 'firebase/database';

import type { Callable, Processor } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { AppStateStore } from '@/shell/appState/state';
import { buildSettings } from '@/shell/buildSettings';

import { startCloudAndClient } from '../../../test/cloudClient';
import { runFunction } from '../../../test/runFunction';
import { startApp } from '../../../test/startApp';

import { deleteDataDBBuilder } from './deleteDataDB';
import { buildCallableFirebaseRealtimeDatabaseSet } from './firebaseRealtimeDatabaseSet';
import { firebaseRealtimeDbDeleteDirectCallable } from './firebaseRealtimeDbDeleteDirect';
import { firebaseRealtimeDbGetDirectCallable } from './firebaseRealtimeDbGetDirect';
import { getDataDB } from './getDataDB';
import { setDataDBBuilder } from './setDataDB';
import { setDataDbDirect } from './setDataDbDirect';

const ROOT = `projects/${buildSettings.projectId}/data`;
const installed = { isDevelopment: false };
const callables: Record<string, Callable> = {
  getDataDB: getDataDB(installed),
  setDataDB: setDataDBBuilder(installed),
  deleteDataDB: deleteDataDBBuilder(installed),
  setDataDbDirect: setDataDbDirect(installed),
  f: buildCallableFirebaseRealtimeDatabaseSet({
    setFirebaseDatabase: ({ path, value }) => set(ref(client.firebase.database(), path), value),
  }),
  x: firebaseRealtimeDbGetDirectCallable,
  G: firebaseRealtimeDbDeleteDirectCallable,
};

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
let processor: Processor;
let store: AppStateStore;
let uid: string;

beforeAll(async () => {
  client = await startCloudAndClient();
  uid = await client.register('ana@correo.mx');
  const app = startApp(client.firebase);
  store = app.store;
  processor = await app.processor;
});
afterAll(async () => {
  processor.destroy();
  await client.close();
});

const stored = (path: string) => client.cloud.database.read(`${ROOT}/${path}`);
const put = (path: string, value: unknown) => client.cloud.database.set(`${ROOT}/${path}`, value);

async function run(kind: string, entryVars: Record<string, unknown>) {
  const { ran } = await runFunction(callables[kind]!, entryVars, { processor, store });
  await client.answered();
  return ran;
}

const A_TEXT = expect.any(String);
const WRONG =
  'Paths must not have undefined, null or empty values. These paths are wrong: \n /Pedidos/null';
const DENIED = expect.stringMatching(/permission/i);

test.each<[string, Record<string, unknown>, unknown[]]>([
  ['getDataDB', { pathOnDb: ['Tiendas', undefined] }, [['errorProcess', A_TEXT]]],
  ['getDataDB', { pathOnDb: { path: 'Tiendas' } }, [['errorProcess', A_TEXT]]],
  ['getDataDB', { pathOnDb: 'Tiendas/' }, [['errorProcess', A_TEXT]]],
  ['getDataDB', { pathOnDb: ['Pedidos'] }, [['errorProcess', DENIED]]],
  [
    'getDataDB',
    { pathOnDb: ['Tiendas'], filter: 'x' },
    [['errorProcess', 'orderBy is required when the filter is in use'], ['onEnd']],
  ],
  ['setDataDB', { updates: 'Tiendas' }, [['errorProcess', A_TEXT], ['onEnd']]],
  ['setDataDB', { updates: [] }, [['errorProcess', 'No information to update'], ['onEnd']]],
  [
    'setDataDB',
    {
      updates: [
        ['Favoritos', 'u', 1],
        ['Pedidos', null, 1],
      ],
    },
    [['errorProcess', WRONG], ['onEnd']],
  ],
  ['deleteDataDB', { updates: ['Direcciones', ''] }, [['errorProcess', A_TEXT]]],
  ['deleteDataDB', { updates: '/' }, [['errorProcess', A_TEXT]]],
  ['deleteDataDB', { updates: ['Tiendas', '7120'] }, [['errorProcess']]],
  ['setDataDbDirect', { path: 'Direcciones/u/', data: 1 }, [['error', A_TEXT]]],
  ['setDataDbDirect', { path: 'Tiendas/7120', data: 1 }, [['error']]],
  ['setDataDbDirect', { path: ['Direcciones'], data: 1 }, [['onNoData']]],
  ['setDataDbDirect', { path: 'Direcciones/u' }, [['onNoData']]],
  ['f', { k: 5, H: 1 }, [['l', 'Path must to be an string']]],
  ['f', { k: '..', H: 1 }, [['l', A_TEXT]]],
  ['x', { M: '' }, [['l', 'Validation: Path is not a non empty string']]],
  ['x', { M: 'Direcciones//u' }, [['l', A_TEXT]]],
  ['G', { M: '/' }, [['l', A_TEXT]]],
  ['G', { M: 'Tiendas/7120' }, [['l', expect.any(Error)]]],
])('%s refuses %j', async (kind, entryVars, lists) => {
  const before = client.cloud.database.root;
  expect(await run(kind, entryVars)).toEqual(lists);
  expect(client.cloud.database.root).toBe(before);
});

test.each([undefined, null, ''])(
  'filtering by the customer id %j finds nothing instead of everything',
  async (filter) => {
    const reads = { pathOnDb: ['Tiendas'], orderBy: 'Cliente id', filter };
    expect(await run('getDataDB', reads)).toEqual([
      ['onNoData', undefined],
      ['onEnd', undefined],
    ]);
  },
);

test('a realtime read reports an empty path and each change until the page changes', async () => {
  const pathOnDb = ['Favoritos', uid];
  put(`Favoritos/${uid}`, null);
  const ran = await run('getDataDB', { pathOnDb, isRealTime: true });
  put(`Favoritos/${uid}`, { p1: true });
  await client.answered();
  store.dispatch({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId: 'next' } });
  put(`Favoritos/${uid}`, { p2: true });
  await client.answered();
  expect(ran).toEqual([
    ['onNoData', null],
    ['onEnd', null],
    ['successProcess', { p1: true }],
    ['onEnd', { p1: true }],
  ]);
});

test('a write with one denied path fails, but still stores the other paths', async () => {
  const updates = [
    ['Favoritos', uid, 'LECHE 1/2 L.', 1],
    ['Tiendas', '7120', 1],
  ];
  expect(await run('setDataDB', { updates })).toEqual([['errorProcess', DENIED], ['onEnd']]);
  expect(stored(`Favoritos/${uid}/LECHE 1%2F2 L%2E`)).toBe(1);
  const accepted = { updates: [['Favoritos', uid, 'p1', false]], shouldUpdateDbCache: true };
  expect(await run('setDataDB', accepted)).toEqual([['sucessProcess'], ['onEnd']]);
  const { cache } = store.getState().firebaseRealtimeDatabase;
  expect(cache).toMatchObject([{ route: { path: `Favoritos/${uid}/p1` }, data: false }]);
});

test('the direct functions write, replace, read and delete a single path', async () => {
  const place = `Direcciones/${uid}/casa`;
  const written = { calle: 'Calle 5' };
  expect(await run('setDataDbDirect', { path: place, data: written })).toEqual([
    ['success', written],
  ]);
  expect(await run('f', { k: place, H: { piso: 2 } })).toEqual([['q']]);
  expect(await run('x', { M: place })).toEqual([['q', { piso: 2 }]]);
  expect(await run('G', { M: place })).toEqual([['q', undefined]]);
  expect(await run('x', { M: place })).toEqual([['q', null]]);
  put(place, 1);
  expect(await run('deleteDataDB', { updates: ['Direcciones', uid, 'casa'] })).toEqual([
    ['sucessProcess'],
  ]);
  expect(stored(place)).toBeNull();
});
