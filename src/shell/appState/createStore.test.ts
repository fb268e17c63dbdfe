import { makeMemoryStorage } from '../../../test/memoryStorage';

import { AppStateConstants } from './constants';
import { appStateCreateStore } from './createStore';
import type { AppStateStore, DatabaseCacheEntry, KeyValueStorage } from './state';

const DATA = 'dbLocalStorage:app';
const CACHE = 'dbCache:app';

const start = (localStorage: KeyValueStorage) =>
  appStateCreateStore({
    appId: 'app',
    projectId: 'project',
    buildOrders: { pages: { home: { id: 'home', tag: 'page', initialPage: true } } },
    functions: { areEnabled: true, definitions: {} },
    localStorage,
  });

const update = (store: AppStateStore, payload: Record<string, unknown>) =>
  store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES, payload });

const entry = (path: string, data: unknown = 1): DatabaseCacheEntry => ({
  route: { path },
  data,
  lastUpdateTimestamp: 7,
});

describe('saved data', () => {
  test.each([
    ['nothing', {}, {}, [], {}],
    [
      'data',
      { [DATA]: '{"a":1}', [CACHE]: JSON.stringify([entry('x')]) },
      { a: 1 },
      [entry('x')],
      {},
    ],
    [
      'text that is no JSON',
      { [DATA]: '{oops', [CACHE]: '[oops' },
      {},
      [],
      { [`${DATA}:damaged`]: '{oops' },
    ],
    ['a cache that is no list', { [CACHE]: '{}' }, {}, [], {}],
    [
      'a cache with damaged entries',
      { [CACHE]: JSON.stringify([null, { data: 1 }, entry('x')]) },
      {},
      [entry('x')],
      {},
    ],
  ])('the store starts if the device has saved %s', async (_, before, data, cache, others) => {
    const { saved, storage } = makeMemoryStorage(before);
    const { localStorage, firebaseRealtimeDatabase } = (await start(storage)).getState();
    expect([localStorage.data, firebaseRealtimeDatabase.cache]).toEqual([data, cache]);
    expect(saved).toEqual({
      [DATA]: JSON.stringify(data),
      [CACHE]: JSON.stringify(cache),
      ...others,
    });
  });

  test('damaged data is set aside before the first write replaces it', async () => {
    const { storage } = makeMemoryStorage({ [DATA]: '{oops' });
    const writes: string[] = [];
    await start({
      ...storage,
      setItem: async (key) => {
        writes.push(`begin ${key}`);
        await undefined;
        writes.push(`end ${key}`);
      },
    });
    expect(writes.slice(0, 3)).toEqual([
      `begin ${DATA}:damaged`,
      `end ${DATA}:damaged`,
      `begin ${DATA}`,
    ]);
  });

  test('unreadable local data is kept and stops the start, an unreadable cache is ignored', async () => {
    const { saved, storage } = makeMemoryStorage({ [DATA]: '{"CARRITO":{}}' });
    const failFor = (failing: string): KeyValueStorage => ({
      ...storage,
      getItem: (key) =>
        key === failing ? Promise.reject(new Error('locked')) : storage.getItem(key),
    });
    await expect(start(failFor(DATA))).rejects.toThrow('locked');
    expect(saved).toEqual({ [DATA]: '{"CARRITO":{}}' });
    expect((await start(failFor(CACHE))).getState().firebaseRealtimeDatabase.cache).toEqual([]);
  });
});

describe('local data', () => {
  test.each<[string, string, Record<string, unknown>, unknown]>([
    [
      'sets and removes values',
      '{"recent":1}',
      { 'cart/items': ['a'], recent: undefined },
      { cart: { items: ['a'] } },
    ],
    [
      'replaces data that was saved as null',
      'null',
      { 'CARRITO/p1/Cantidad': 2 },
      { CARRITO: { p1: { Cantidad: 2 } } },
    ],
    [
      'ignores a slash at either end of a path',
      '{"a":{"b":1,"c":2}}',
      { '/a/b/': undefined },
      { a: { c: 2 } },
    ],
    [
      'ignores the removal of a missing path',
      '{"a":1}',
      { 'b/c': undefined, 'a/x': undefined },
      { a: 1 },
    ],
  ])('an update %s, and survives a restart', async (_, before, updates, after) => {
    const { storage } = makeMemoryStorage({ [DATA]: before });
    update(await start(storage), updates);
    expect((await start(storage)).getState().localStorage.data).toEqual(after);
  });

  test('listeners are called for paths that begin with theirs, and when all data is cleared', async () => {
    const { saved, storage } = makeMemoryStorage();
    const store = await start(storage);
    const heard: unknown[] = [];
    for (const path of ['a/b', 'z']) {
      store.dispatch({
        type: AppStateConstants.LOCAL_STORAGE_ADD_LISTENER,
        payload: { path, listener: (value: unknown) => heard.push([path, value]) },
      });
    }
    update(store, { a: { b: 0 } });
    update(store, { 'a/b': 1 });
    update(store, { 'a/b/c': 2 });
    update(store, { 'a/bc': 3 });
    store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_CLEAN_DATA });
    expect(heard).toEqual([
      ['a/b', 1],
      ['a/b', { c: 2 }],
      ['a/b', { c: 2 }],
      ['a/b', undefined],
      ['z', undefined],
    ]);
    expect(saved).not.toHaveProperty([DATA]);
  });

  test('if storage is full, the database cache makes room for the cart', async () => {
    const { saved, storage } = makeMemoryStorage({ [CACHE]: JSON.stringify([entry('x')]) });
    const store = await start({
      ...storage,
      setItem: async (key, text) => {
        const others = Object.entries(saved).filter(([name]) => name !== key);
        if (others.join('').length + text.length > 60) throw new Error('full');
        await storage.setItem(key, text);
      },
    });
    update(store, { CARRITO: { rice: 'a kilogram' } });
    await new Promise(process.nextTick);
    expect(saved).toEqual({ [DATA]: '{"CARRITO":{"rice":"a kilogram"}}' });
  });

  test('a page change removes the listeners and writes nothing', async () => {
    const { storage } = makeMemoryStorage({ [DATA]: '{"a":1}' });
    const setItem = jest.fn(storage.setItem);
    const store = await start({ ...storage, setItem });
    const listener = jest.fn();
    store.dispatch({
      type: AppStateConstants.LOCAL_STORAGE_ADD_LISTENER,
      payload: { path: 'a', listener },
    });
    setItem.mockClear();
    store.dispatch({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId: 'home' } });
    expect(store.getState().localStorage).toEqual({ data: { a: 1 }, listeners: {} });
    expect([setItem.mock.calls, listener.mock.calls]).toEqual([[], []]);
  });
});

describe('the database cache', () => {
  const cached = (store: AppStateStore, route: object, data: unknown) =>
    store.dispatch({
      type: AppStateConstants.FIREBASE_REALTIME_DATABASE_UPDATE_CACHE,
      payload: { route, data },
    });

  test('a new answer replaces the cached one of an equal route, even after a restart', async () => {
    const { storage } = makeMemoryStorage();
    const route = { path: 'Seccion_uno', orderBy: undefined, limitToFirst: 2 };
    cached(await start(storage), route, { val: () => 'old' });
    const store = await start(storage);
    cached(store, { path: 'Seccion_uno' }, 'other');
    cached(store, route, { val: () => 'new' });
    expect(store.getState().firebaseRealtimeDatabase.cache.map(({ data }) => data)).toEqual([
      'other',
      'new',
    ]);
  });

  test('the oldest entries are not saved if the text exceeds a million characters', async () => {
    const { saved, storage } = makeMemoryStorage();
    const store = await start(storage);
    for (const path of ['1', '2', '3', '4']) cached(store, { path }, path.repeat(300_000));
    expect(saved[CACHE]!.length).toBeLessThan(1_000_000);
    const kept = JSON.parse(saved[CACHE]!) as DatabaseCacheEntry[];
    expect(kept.map(({ route }) => route.path)).toEqual(['2', '3', '4']);
    expect(store.getState().firebaseRealtimeDatabase.cache).toHaveLength(4);
  });
});
