/** @jest-environment node */
import { goOffline, goOnline, onValue, ref } from 'firebase/database';

import type { DatabaseCacheEntry, DatabaseCacheUpdate } from '@/shell/appState/state';

import { afterTime, startCloudAndClient } from '../../../test/cloudClient';

import { countReconnects, hasPendingWrites, renewConnection } from './connection';
import { databaseCore } from './databaseCore';
import type { ReadRequest } from './types';

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
let own: string;
let cache: DatabaseCacheEntry[];
let core: ReturnType<typeof databaseCore>;

const build = { projectId: 'proj', isDevelopment: false };
const stored = (path: string) => client.cloud.database.read(`projects/proj/data/${path}`);
const put = (path: string, value: unknown) =>
  client.cloud.database.set(`projects/proj/data/${path}`, value);

beforeAll(async () => {
  client = await startCloudAndClient();
  own = `Direcciones/${await client.register('ana@correo.mx')}`;
});
afterAll(() => client.close());

beforeEach(() => {
  cache = [];
  core = databaseCore({ database: client.firebase.database(), getDatabaseCache: () => cache });
});
afterEach(() => core.cleanListeners());

const remember = ({ route, data }: DatabaseCacheUpdate) =>
  void cache.push({ route, data, lastUpdateTimestamp: Date.now() });

/** Resolves with the first answer or error of a read. */
const read = (request: Partial<ReadRequest>) =>
  new Promise<unknown>((resolve) => {
    core.read({
      path: own,
      ...build,
      listener: (snapshot) => resolve(snapshot.val()),
      onError: (refusal) => resolve({ refusal }),
      sendUpdateToDbCache: remember,
      ...request,
    });
  });

async function write(updates: Record<string, unknown>) {
  const reports: unknown[][] = [];
  await core.write({ ...build, updates, listener: (...report) => void reports.push(report) });
  return reports;
}

test.each([
  ['of a record only changes the given fields', { x: 0, z: 2 }, { x: 1, y: null }, { x: 1, z: 2 }],
  ['leaves out undefined fields', null, { a: { b: 1, c: undefined } }, { a: { b: 1 } }],
  ['of a text replaces a record', { x: 0 }, 'casa', 'casa'],
  ['closes the gaps in a list', null, ['a', null, undefined, 'b'], ['a', 'b']],
  ['of null changes nothing', { x: 0 }, null, { x: 0 }],
])('a write %s', async (_what, before, value, after) => {
  put(own, before);
  expect(await write({ [own]: value })).toEqual([[]]);
  expect(await read({})).toEqual(after);
});

test('a write reports each rejected path once and stores the others', async () => {
  put(own, null);
  const reports = await write({
    [`${own}/good`]: 1,
    'Tiendas/7120': 'not mine',
    [`${own}/number`]: NaN,
    [`${own}/record`]: { 'LECHE 1/2 L': 1 },
    [`${own}/nameless`]: { '': 'replaces the record' },
  });
  expect(reports).toHaveLength(5);
  expect(reports.filter(([refusal]) => typeof refusal === 'string')).toHaveLength(4);
  expect(reports.at(-1)).toEqual([]);
  expect(stored(own)).toEqual({ good: 1 });
});

test.each<unknown>(['', '/', 'Direcciones//x', 'Direcciones/', '/Direcciones', '..', 'a#b', {}])(
  'reading, writing and deleting fail for the path %j',
  async (path) => {
    const before = client.cloud.database.root;
    expect(await read({ path: path as string })).toEqual({ refusal: expect.any(String) });
    expect(await write({ [path as string]: 1 })).toEqual([[expect.any(String)], []]);
    const isDeleted = await new Promise((listener) => {
      core.delete({ ...build, path: path as string, listener });
    });
    expect(isDeleted).toBe(false);
    expect(client.cloud.database.root).toBe(before);
  },
);

test('a deletion succeeds even if there is nothing to delete', async () => {
  put(own, { casa: 1, oficina: 2 });
  for (const path of [`${own}/casa`, `${own}/casa`]) {
    const isDeleted = await new Promise((listener) => {
      core.delete({ ...build, path, listener });
    });
    expect(isDeleted).toBe(true);
  }
  expect(stored(own)).toEqual({ oficina: 2 });
});

test.each<[Partial<ReadRequest>, string[]]>([
  [{ orderBy: 'piso', filter: 0 }, ['b']],
  [{ orderBy: 'piso', filter: 2, startAt: 1, endAt: 3 }, ['c']],
  [{ orderBy: 'piso', startAt: 1 }, ['a', 'c']],
  [{ orderBy: 'piso', limitToFirst: '2', limitToLast: 1 }, ['a', 'b']],
  [{ orderBy: 'piso', limitToFirst: 'all', limitToLast: 1 }, ['c']],
  [{ limitToFirst: 0 }, ['a', 'b', 'c']],
])('the query %j returns the entries %j', async (query, keys) => {
  put(own, { a: { piso: 1 }, b: { piso: 0 }, c: { piso: 2 } });
  expect(Object.keys((await read(query)) as object).sort()).toEqual(keys);
});

test('a cached answer is used until it is too old', async () => {
  const [older, newer] = [{ casa: 1 }, { casa: 2 }];
  put(own, older);
  await read({ timeToRefresh: 60 });
  put(own, newer);
  expect(await read({ timeToRefresh: 60 })).toEqual(older);
  expect(await read({ timeToRefresh: 60, limitToFirst: 5 })).toEqual(newer);
  expect(await read({})).toEqual(newer);
  cache.forEach((entry) => (entry.lastUpdateTimestamp -= 61_000));
  expect(await read({ timeToRefresh: 60 })).toEqual(newer);
});

/** Runs `work` without a connection, while six seconds pass on a fake clock. */
async function withoutConnection<Result>(work: () => Promise<Result>) {
  const database = client.firebase.database();
  goOffline(database);
  try {
    return await afterTime(6_000, work);
  } finally {
    goOnline(database);
  }
}

test('without a connection a read uses a stale answer, or fails if there is none', async () => {
  put(own, 'casa');
  await read({ timeToRefresh: 60 });
  cache.forEach((entry) => (entry.lastUpdateTimestamp -= 61_000));
  expect(
    await withoutConnection(() => Promise.all([read({ timeToRefresh: 60 }), read({})])),
  ).toEqual(['casa', { refusal: expect.stringContaining('conexión') }]);
});

test('a realtime read without a connection reports an error, and answers after reconnecting', async () => {
  put(own, 'casa');
  const heard: unknown[] = [];
  const follow = () =>
    core.read({
      ...build,
      path: own,
      isRealTime: true,
      listener: (snapshot) => void heard.push(snapshot.val()),
      onError: (refusal) => void heard.push({ refusal }),
    });
  const lost = { refusal: expect.stringContaining('conexión') };
  await withoutConnection(async () => follow());
  await withoutConnection(async () => follow()); // a retry
  follow();
  await read({ path: 'Configuracion/none' });
  expect(heard.splice(0)).toEqual([lost, lost, 'casa']);

  follow(); // a second listener, which must not replace the first
  await read({ path: 'Configuracion/none' });
  put(own, 'oficina');
  await read({ path: 'Configuracion/none' });
  expect(heard).toEqual(['casa', 'oficina', 'oficina']);
});

test('a dead connection is replaced after a timeout, and later reads succeed', async () => {
  put(own, { casa: 1 });
  await read({});
  client.cloud.faults.add({ service: 'database', answer: 'silence' });
  const lost = { refusal: expect.stringContaining('conexión') };
  expect(
    await afterTime(21_000, () =>
      Promise.all([read({}), read({ isRealTime: true }), write({ [`${own}/casa`]: 2 })]),
    ),
  ).toEqual([lost, lost, [[lost.refusal], []]]);
  client.cloud.faults.end();
  expect(await read({})).toEqual({ casa: 1 });
});

test('all reads on a dead connection are answered by the connection that replaces it', async () => {
  put(own, { casa: 1 });
  await read({});
  client.cloud.faults.add({ service: 'database', answer: 'silence', times: 3 });
  const reads = () => Promise.all([read({}), read({}), read({ isRealTime: true })]);
  expect(await afterTime(16_500, reads)).toEqual([{ casa: 1 }, { casa: 1 }, { casa: 1 }]);
});

test('a realtime read that ends before its first answer does not replace the connection', async () => {
  await read({});
  const reconnects = countReconnects();
  await afterTime(25_500, async () => {
    core.read({ ...build, path: own, isRealTime: true, listener: () => {} });
    core.cleanListeners();
  });
  expect(countReconnects()).toBe(reconnects);
});

/** Lets 16 seconds pass, in which another read gets four answers that contain this text. */
async function receiveNews(text: string) {
  for (const news of [1, 2, 3, 4]) {
    put('Configuracion/news', text + news);
    await client.answered();
    await jest.advanceTimersByTimeAsync(4_000);
  }
}
const LARGE = 'x'.repeat(20_000);

test.each([
  ['waits while large answers arrive', LARGE, 0],
  ['replaces the connection even if small answers arrive', 'x', 1],
])('a read without response %s', async (_, text, replacements) => {
  put(own, 'casa');
  await read({ path: 'Configuracion/news', isRealTime: true });
  const reconnects = countReconnects();
  client.cloud.faults.add({ service: 'database', answer: 'silence', times: 1 });
  const response = await afterTime(0, async () => {
    const reading = read({});
    await receiveNews(text);
    expect(countReconnects() - reconnects).toBe(replacements);
    renewConnection(); // makes the SDK repeat the request
    await jest.advanceTimersByTimeAsync(1_000);
    return reading;
  });
  expect(response).toBe('casa');
});

test('a write waits for its response while large answers arrive', async () => {
  await read({ path: 'Configuracion/news', isRealTime: true });
  const reconnects = countReconnects();
  client.cloud.faults.add({ path: `projects/proj/data/${own}`, answer: 'silence', times: 1 });
  await afterTime(0, async () => {
    const writing = write({ [`${own}/casa`]: 2 });
    await receiveNews(LARGE);
    expect(countReconnects()).toBe(reconnects);
    await jest.advanceTimersByTimeAsync(30_000); // the response was lost, so the write fails
    return writing;
  });
  expect(countReconnects()).toBe(reconnects + 1);
});

test('renewConnection reconnects, but not during a write, which would be sent twice', async () => {
  await read({});
  const states: unknown[] = [];
  const connected = ref(client.firebase.database(), '.info/connected');
  const stop = onValue(connected, (state) => void states.push(state.val()));
  const writing = write({ [`${own}/casa`]: 2 });
  await new Promise(process.nextTick); // the write has started, but has no response yet
  expect(hasPendingWrites()).toBe(true);
  renewConnection();
  expect(await writing).toEqual([[]]);
  expect(states).toEqual([true]);
  renewConnection();
  await read({});
  expect(states).toEqual([true, false, true]);
  stop();
});

test('a write that failed without a connection is not sent later', async () => {
  put(own, { casa: 1 });
  const attempts = () =>
    Promise.all([
      write({ [`${own}/casa`]: 2, [`${own}/oficina`]: 2 }),
      new Promise((listener) => {
        core.delete({ ...build, path: `${own}/casa`, listener });
      }),
    ]);
  expect(await withoutConnection(attempts)).toEqual([
    [[expect.stringContaining('conexión')], []],
    false,
  ]);
  expect(await write({ [`${own}/escuela`]: 3 })).toEqual([[]]); // waits for the connection
  expect(stored(own)).toEqual({ casa: 1, escuela: 3 });
});

test('a realtime read answers from the cache, then on every change until the listeners are removed', async () => {
  put(own, 'new');
  remember({ route: { path: own }, data: 'remembered' });
  const answers: unknown[] = [];
  const listener: ReadRequest['listener'] = (snapshot) => void answers.push(snapshot.val());
  core.read({ ...build, path: own, isRealTime: true, timeToRefresh: 60, listener });
  /** Resolves once earlier changes have arrived: the cloud answers this request after them. */
  const settled = () => read({ path: 'Configuracion/none' });
  await settled();
  put(own, 'changed');
  await settled();
  core.cleanListeners();
  put(own, 'after');
  await settled();
  expect(answers).toEqual(['remembered', 'new', 'changed']);
});

test.each([{ isRealTime: true }, { isRealTime: false }, { orderBy: 'a.b' }])(
  'a rejected read reports an error: %j',
  async (request) => {
    expect(await read({ path: 'Direcciones/somebody-else', ...request })).toEqual({
      refusal: expect.stringMatching(/permission|invalid/i),
    });
  },
);
