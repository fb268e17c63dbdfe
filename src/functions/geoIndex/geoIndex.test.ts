/** @jest-environment node */
import { signInWithEmailAndPassword } from 'firebase/auth';
import { off, ref } from 'firebase/database';

import type { Callable, Cancelable, GeoFireListener } from '@/processor/types';
import { buildSettings } from '@/shell/buildSettings';

import { startCloudAndClient } from '../../../test/cloudClient';
import { runFunction } from '../../../test/runFunction';

import { callableGeoFireGetBuilder } from './geoFireGet';
import { callableGeoFireGetAllBuilder } from './geoFireGetAll';
import { callableGeoFireListenItemBuilder } from './geoFireListenItem';
import { callableGeoFireQueryBuilder } from './geoFireQuery';
import { callableGeoFireQueryAllBuilder } from './geoFireQueryAll';
import { callableGeoFireRemoveBuilder } from './geoFireRemove';
import { callableGeoFireSetBuilder } from './geoFireSet';
import { callableGeoFireSetMultipleBuilder } from './geoFireSetMultiple';

const { projectId } = buildSettings;

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
let started: Cancelable[] = [];
let listeners: GeoFireListener[] = [];

beforeAll(async () => {
  client = await startCloudAndClient();
  await signInWithEmailAndPassword(client.firebase.auth(), 'adm-root@velmora.test', 'velmora1');
});
afterEach(() => {
  started.splice(0).forEach((one) => one.cancel());
  for (const { path, listener } of listeners.splice(0)) {
    off(ref(client.firebase.database(), path), 'value', listener);
  }
  for (const index of ['geoFire', 'geoFireGroups']) {
    client.cloud.database.set(`projects/${projectId}/${index}`, null);
  }
});
afterAll(() => client.close());

/**
 * Runs a function and returns the callbacks that have run. If the function listens to changes,
 * later callbacks are added to the returned list.
 */
async function run(kind: Callable, entryVars: Record<string, unknown>) {
  const root = {
    firebase: client.firebase,
    registerGeoQuery: (subscriptions: Cancelable[]) => started.push(...subscriptions),
    registerGeoFireListener: (entry: GeoFireListener) => listeners.push(entry),
  };
  const store = { getState: () => ({ projectId }) };
  return (await runFunction(kind, entryVars, { processor: { root }, store })).ran;
}

/** Waits twice, because a response may cause another request. */
async function settled() {
  await client.answered();
  await client.answered();
}

const stored = (path: string) => client.cloud.database.read(`projects/${projectId}/${path}`);
const centre = { latitude: 19.4326, longitude: -99.1332 };
const set = (keyLocation: string, latitude: unknown, longitude: unknown, more = {}) =>
  run(callableGeoFireSetBuilder, { keyLocation, latitude, longitude, ...more });
const place = (latitude: number, longitude: number) => ({
  latitude,
  longitude,
  region: { latitude, longitude },
});

test('positions are stored in the format that other apps of the project read', async () => {
  expect(await set('ana', '19.123456789', -99.5, { data: { car: 3 } })).toEqual([
    ['successProcess'],
  ]);
  await set('luis', 19, -99, { data: 0, groupName: 'drivers' });
  expect(stored('geoFire/ana')).toEqual({
    '.priority': '9g3hzc661y',
    g: '9g3hzc661y',
    l: { 0: 19.1234568, 1: -99.5 },
    data: { car: 3 },
  });
  expect(stored('geoFireGroups/drivers/luis/data')).toBeNull();
  expect(await run(callableGeoFireGetBuilder, { keyLocation: 'ana' })).toEqual([
    ['successProcess', { latitude: 19.1234568, longitude: -99.5, data: { car: 3 } }],
  ]);
  expect(await run(callableGeoFireGetBuilder, { keyLocation: 'nobody' })).toEqual([
    ['noDataProcess'],
  ]);
});

test.each([
  [{ latitude: 'abc' }, 'Error: Invalid latitude [abc]'],
  [{ longitude: null }, 'Error: Invalid longitude [null]'],
  [{ keyLocation: '' }, 'Error: Key location must to be an string'],
])('a position with %j is not stored', async (wrong, reason) => {
  const entries = { keyLocation: 'ana', ...centre, ...wrong };
  expect(await run(callableGeoFireSetBuilder, entries)).toEqual([['errorProcess', reason]]);
  expect(stored('geoFire')).toBeNull();
});

test.each([undefined, '', '/', 'ana/l'])('removing the key %j removes nothing', async (key) => {
  await set('ana', 19, -99);
  const ran = await run(callableGeoFireRemoveBuilder, { keyLocation: key });
  expect(ran).toEqual([['errorProcess', expect.any(Error)]]);
  expect(stored('geoFire/ana/l')).toEqual({ 0: 19, 1: -99 });
  expect(await run(callableGeoFireRemoveBuilder, { keyLocation: 'ana' })).toEqual([
    ['successProcess'],
  ]);
  expect(stored('geoFire')).toBeNull();
});

test('an item without a position does not stop the other items from being stored', async () => {
  const item = { address: { location: { latitude: '19.4', longitude: -99 } } };
  const entries = { collection: [item, {}], pathToLocation: 'address.location' };
  expect(await run(callableGeoFireSetMultipleBuilder, entries)).toEqual([
    ['errorProcess', new Error('Invalid format for location')],
  ]);
  await settled();
  expect(await run(callableGeoFireGetAllBuilder, { groupName: 'withoutgroup' })).toEqual([
    ['successProcess', { 0: { data: undefined, latitude: 19.4, longitude: -99 } }],
  ]);
});

test('a circle reports positions that enter, move within and leave it', async () => {
  await set('near', 19.427, -99.1677, { data: 'n' });
  await set('nearer', 19.43, -99.14);
  await set('far', 19.6, -99.3);
  const circle = { ...centre, radius: '5' };

  const all = await run(callableGeoFireQueryAllBuilder, circle);
  await settled();
  expect(all).toEqual([
    [
      'successProcess',
      {
        near: {
          keyLocation: 'near',
          distanceFromCenter: expect.closeTo(3.67, 1),
          ...place(19.427, -99.1677),
          data: 'n',
        },
        nearer: expect.objectContaining({ keyLocation: 'nearer' }),
      },
    ],
  ]);

  const ran = await run(callableGeoFireQueryBuilder, circle);
  await settled();
  expect(ran.splice(0).map(([list]) => list)).toEqual(['keyLocationEntered', 'keyLocationEntered']);

  await set('far', 19.44, -99.13, { data: 'f' });
  await settled();
  expect(ran.splice(0)).toEqual([
    ['keyLocationEntered', { keyLocation: 'far', ...place(19.44, -99.13), data: 'f' }],
  ]);

  await set('far', 19.4, -99.16); // to another geohash range, still inside the circle
  await settled();
  expect(ran.splice(0)).toEqual([
    ['keyLocationMoved', { keyLocation: 'far', ...place(19.4, -99.16), data: null }],
  ]);

  await run(callableGeoFireRemoveBuilder, { keyLocation: 'near' });
  await settled();
  expect(ran.splice(0)).toEqual([['keyLocationExited', { keyLocation: 'near' }]]);

  started.splice(0).forEach((one) => one.cancel());
  await set('far', 19.43, -99.13);
  await settled();
  expect(ran).toEqual([]);
});

test('an empty circle reports no data, and one without a radius an error', async () => {
  const ran = await run(callableGeoFireQueryAllBuilder, { ...centre, radius: null });
  await settled();
  expect(ran).toEqual([['noDataProcess']]);
  expect(await run(callableGeoFireQueryBuilder, centre)).toEqual([
    ['errorProcess', 'All fields are required and must be numbers.'],
  ]);
});

test('listening to one position reports its changes', async () => {
  const ran = await run(callableGeoFireListenItemBuilder, { itemKey: 'ana', groupName: 'drivers' });
  await settled();
  await set('ana', 19, -99, { data: 'x', groupName: 'drivers' });
  await settled();
  expect(ran).toEqual([['noItem'], ['onItemMove', { latitude: 19, longitude: -99, data: 'x' }]]);
});

test('reading all groups leaves out entries without a valid position', async () => {
  client.cloud.database.set(`projects/${projectId}/geoFire/odd`, { l: ['19', '-99'] });
  await set('ana', 19, -99, { groupName: 'drivers', data: 1 });
  expect(await run(callableGeoFireGetAllBuilder, { groupName: 'allgroupnames' })).toEqual([
    [
      'successProcess',
      { drivers: { ana: { data: 1, latitude: 19, longitude: -99 } }, withoutGroup: {} },
    ],
  ]);
  expect(await run(callableGeoFireGetAllBuilder, { groupName: 'nobody' })).toEqual([
    ['noDataProcess'],
    ['successProcess', {}],
  ]);
});
