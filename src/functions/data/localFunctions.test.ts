import type { Callable } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { AppStateStore } from '@/shell/appState/state';

import { makeStore } from '../../../test/makeStore';
import { runFunction } from '../../../test/runFunction';

import { callableLocalStorageDbGetDirect } from './localStorageDbGetDirect';
import { localStorageDelete } from './localStorageDelete';
import { localStorageDeleteAllData } from './localStorageDeleteAllData';
import { localStorageGetData } from './localStorageGetData';
import { localStorageSetData } from './localStorageSetData';
import { localStorageSetDataDirect } from './localStorageSetDataDirect';

const CART = { p1: { Cantidad: 2, nota: 'maduro' }, p2: { Cantidad: 1 } };

let store: AppStateStore;
let alerts: string[];

beforeEach(() => {
  alerts = [];
  store = makeStore();
  store.dispatch({
    type: AppStateConstants.LOCAL_STORAGE_SET_DATA,
    payload: { CARRITO: CART, recientes: {} },
  });
});

const local = () => store.getState().localStorage.data;
const run = async (kind: Callable, entryVars: Record<string, unknown> = {}) => {
  const processor = { root: { alert: (title: string) => alerts.push(title) } };
  return (await runFunction(kind, entryVars, { store, processor })).ran;
};

const A_TEXT = expect.any(String);

test.each<[string, Callable, Record<string, unknown>, unknown[]]>([
  ['text, not a list', localStorageSetData, { updates: 'CARRITO' }, [['errorProcess', A_TEXT]]],
  [
    'a missing id',
    localStorageSetData,
    { updates: [['CARRITO', undefined, {}]] },
    [['errorProcess', 'Invalid update instructions']],
  ],
  [
    'an empty text',
    localStorageSetDataDirect,
    { path: '', data: 1 },
    [['errorProcess', 'Invalid path']],
  ],
  [
    'a missing id at the end',
    localStorageSetDataDirect,
    { path: 'CARRITO/' },
    [['errorProcess', 'Invalid path']],
  ],
  [
    'a missing id',
    localStorageDelete,
    { updates: ['CARRITO', undefined] },
    [['errorProcess', A_TEXT]],
  ],
  ['"/"', localStorageDelete, { updates: '/' }, [['errorProcess', A_TEXT]]],
  [
    'a missing id',
    localStorageGetData,
    { pathOnLS: ['CARRITO', ''], isRealTime: true },
    [['errorProcess', A_TEXT], ['onEnd']],
  ],
  ['a number', callableLocalStorageDbGetDirect, { M: 5 }, [['l', 'Path must to be an string']]],
  ['a path without data', callableLocalStorageDbGetDirect, { M: 'a/b' }, [['l', 'Data not found']]],
])('invalid input (%s) is refused by %p', async (_what, kind, entryVars, lists) => {
  jest.spyOn(console, 'error').mockImplementation(); // hides the errors that the functions log
  expect(await run(kind, entryVars)).toEqual(lists);
  expect(local()).toEqual({ CARRITO: CART, recientes: {} });
  expect(store.getState().localStorage.listeners).toEqual({});
});

test('a realtime read reports each change of the local cart', async () => {
  const live = await run(localStorageGetData, { pathOnLS: ['CARRITO'], isRealTime: true });
  const line = { Cantidad: 3 };
  expect(await run(localStorageSetData, { updates: [['CARRITO', 'p1', line]] })).toEqual([
    ['successProcess'],
  ]);
  expect(await run(localStorageDelete, { updates: ['CARRITO', 'p2'] })).toEqual([
    ['successProcess'],
  ]);
  expect(await run(localStorageSetDataDirect, { path: 'CARRITO/p1/Cantidad', data: 4 })).toEqual([
    ['successProcess'],
  ]);
  expect(await run(localStorageDeleteAllData)).toEqual([['success']]);
  expect(live).toEqual([
    ['successProcess', CART],
    ['onEnd', CART],
    ['successProcess', { ...CART, p1: line }],
    ['onEnd', { ...CART, p1: line }],
    ['successProcess', { p1: line }],
    ['onEnd', { p1: line }],
    ['successProcess', { p1: { Cantidad: 4 } }],
    ['onEnd', { p1: { Cantidad: 4 } }],
    ['onNoData'],
    ['onEnd', undefined],
  ]);
});

test('an empty object counts as no data, except in a direct read', async () => {
  expect(await run(localStorageGetData, { pathOnLS: ['recientes'] })).toEqual([
    ['onNoData'],
    ['onEnd', {}],
  ]);
  expect(await run(callableLocalStorageDbGetDirect, { M: 'recientes' })).toEqual([['q', {}]]);
});
