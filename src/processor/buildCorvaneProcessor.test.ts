/** @jest-environment node */
import { signInWithEmailAndPassword } from 'firebase/auth';
import { goOffline, goOnline } from 'firebase/database';

import type { BuildOrders } from '@/definition/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { AppStateStore } from '@/shell/appState/state';
import { buildSettings } from '@/shell/buildSettings';

import { afterTime, PASSWORD, startCloudAndClient } from '../../test/cloudClient';
import { makeMemoryStorage } from '../../test/memoryStorage';
import { note, self, withIds } from '../../test/records';
import { startApp } from '../../test/startApp';

import type { Processor, ProcessorArgs } from './types';

const { appId, projectId } = buildSettings;
const MEMBERS = `projects/${projectId}/apps/${appId}/members`;
const NOBODY = { name: null, email: null, phone: null, photoURL: null };

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
let ana: string;
let luis: string;
const auth = () => client.firebase.auth();
const signInAs = (email: string) => signInWithEmailAndPassword(auth(), email, PASSWORD);

beforeAll(async () => {
  client = await startCloudAndClient();
  ana = await client.register('ana@correo.mx');
  luis = await client.register('luis@correo.mx');
});
afterAll(() => client.close());

let store: AppStateStore;
let processor: Processor | undefined;
/** Called each time the pages are rebuilt. */
const rebuildPages = jest.fn();

const definition: BuildOrders = {
  pages: {
    home: { id: 'home', tag: 'page', initialPage: true },
    phone: { id: 'phone', tag: 'page', controls: [{ id: 'number', tag: 'ionitem' }] },
    address: { id: 'address', tag: 'page', controls: [{ id: 'street', tag: 'text' }] },
  },
  memberNews: {
    places: [{ page: 'home' }, { page: 'phone', draft: 'number' }],
    process: 'start',
    unseen: ['last_login'],
  },
  appProcesses: { start: { name: 'start', functions: ['anew'] } },
  functions: withIds({ anew: note(self('anew')) }),
};

function start(args?: Partial<ProcessorArgs>) {
  rebuildPages.mockClear();
  const app = startApp(client.firebase, definition, args, { note: rebuildPages });
  store = app.store;
  return app.processor;
}

beforeEach(async () => {
  client.cloud.database.set(`${MEMBERS}/${ana}`, {
    phone: 5512345678,
    customData: { sucursal: '7333' },
    hashedPassword: 'secret',
  });
  client.cloud.database.set(`${MEMBERS}/${luis}`, null);
  client.cloud.database.set(`users/${ana}`, { name: 'Ana Ruiz', phone: '1', email: 'old@b.mx' });
  await auth().signOut();
});
afterEach(() => processor?.destroy());

const pushPage = (pageId: string) =>
  store.dispatch({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId } });

/** Waits for the reads that follow a sign-in or sign-out. Some only start after others. */
async function reported() {
  for (let round = 0; round < 3; round += 1) await client.answered();
}

test('a guest gets a processor with empty user info', async () => {
  processor = await start();
  expect(processor.root.userInfo).toEqual(NOBODY);
});

test('user info comes from the member record, or else from the profile, or else from the account', async () => {
  await signInAs('ana@correo.mx');
  processor = await start();
  expect(processor.root.userInfo).toEqual({
    name: 'Ana Ruiz',
    phone: 5512345678,
    photoURL: null,
    email: 'ana@correo.mx',
    customData: { sucursal: '7333' },
  });
});

test('the processor is not ready until user info has loaded for the first time', async () => {
  client.cloud.database.set(`${MEMBERS}/${luis}/name`, 5);
  await signInAs('luis@correo.mx');
  const starting = start();
  expect(await Promise.race([starting, reported()])).toBeUndefined();
  await signInAs('ana@correo.mx');
  processor = await starting;
  expect(processor.root.userInfo?.name).toBe('Ana Ruiz');
});

test('loading user info is retried, even without another sign-in', async () => {
  client.cloud.database.set(`${MEMBERS}/${luis}/name`, 5);
  await signInAs('luis@correo.mx');
  const starting = start();
  await reported();
  client.cloud.database.set(`${MEMBERS}/${luis}/name`, 'Luis Mora');
  processor = await starting;
  expect(processor.root.userInfo?.name).toBe('Luis Mora');
});

test('user info loads even if the connection is dead at first', async () => {
  await signInAs('ana@correo.mx');
  client.cloud.faults.add({ service: 'database', answer: 'silence', times: 10 }); // for all reads
  processor = await afterTime(21_500, () => start());
  expect(processor.root.userInfo?.name).toBe('Ana Ruiz');
});

const branch = () => processor?.root.userInfo?.customData?.sucursal;
const changeElsewhere = (customData: object) =>
  client.cloud.database.set(`${MEMBERS}/${ana}/customData`, customData);

/** Prepares a phone that Ana has used before. Her branch is 7333. */
async function startAgain() {
  const { saved, storage: memberStorage } = makeMemoryStorage();
  await signInAs('ana@correo.mx');
  (await start({ memberStorage })).destroy();
  return { saved, again: () => start({ memberStorage }) };
}

test('a member starts with the profile stored on the phone, even without a connection', async () => {
  const { again } = await startAgain();
  const database = client.firebase.database();
  goOffline(database);
  processor = await again();
  expect(branch()).toBe('7333');
  goOnline(database);
});

test('a change from another phone takes effect after the start and rebuilds the pages', async () => {
  const { again } = await startAgain();
  changeElsewhere({ sucursal: '7120' });
  processor = await again();
  expect([branch(), rebuildPages.mock.calls.length]).toEqual(['7333', 0]);
  await reported();
  expect([branch(), rebuildPages.mock.calls.length]).toEqual(['7120', 1]);
});

test('a change that no page shows does not rebuild the pages', async () => {
  const { again } = await startAgain();
  changeElsewhere({ sucursal: '7333', last_login: 5 });
  processor = await again();
  await reported();
  expect(processor.root.userInfo?.customData).toHaveProperty('last_login', 5);
  expect(rebuildPages).not.toHaveBeenCalled();
});

test('a change made here does not rebuild the pages, even if it comes back in another order', async () => {
  const { again } = await startAgain();
  processor = await again();
  await reported();
  const customData = { sucursal: '7333', casa: { numero: 5, calle: 'Norte' } };
  changeElsewhere(customData);
  processor.root.changeUserInfo(ana, (userInfo) => ({ ...userInfo, customData }));
  processor.root.askForMemberNews();
  await reported();
  expect(rebuildPages).not.toHaveBeenCalled();
});

test('changes from another phone wait until other pages are closed, and local changes are kept', async () => {
  const { again } = await startAgain();
  changeElsewhere({ sucursal: '7120', brand: 'visa', last_login: 5 });
  client.cloud.database.set(`${MEMBERS}/${ana}/phone`, '5587654321');
  processor = await again();
  pushPage('address');
  await reported();
  // `phone` and `last_login` change at once, because no page depends on them
  expect(processor.root.userInfo).toMatchObject({
    phone: '5587654321',
    customData: { last_login: 5 },
  });
  processor.root.changeUserInfo(ana, ({ customData, ...userInfo }) => ({
    ...userInfo,
    customData: { ...customData, brand: 'efectivo' },
  }));
  expect([branch(), rebuildPages.mock.calls.length]).toEqual(['7333', 0]);
  store.dispatch({ type: AppStateConstants.ROUTING_GO_BACK });
  expect(processor.root.userInfo?.customData).toEqual({
    sucursal: '7120',
    brand: 'efectivo',
    last_login: 5,
  });
  await reported();
  expect(rebuildPages).toHaveBeenCalledTimes(1);
});

test('a change from another phone waits while the member is typing her phone number', async () => {
  const { again } = await startAgain();
  processor = await again();
  await reported();
  store.dispatch({ type: AppStateConstants.ROUTING_REPLACE_TOP, payload: { pageId: 'phone' } });
  const type = (value: string) =>
    store.dispatch({
      type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID,
      payload: { control: { id: 'number' }, dataToUpdate: { value } },
    });
  type('55');
  changeElsewhere({ sucursal: '7120' });
  processor.root.askForMemberNews();
  await reported();
  expect([branch(), rebuildPages.mock.calls.length]).toEqual(['7333', 0]);
  type('');
  await reported();
  expect([branch(), rebuildPages.mock.calls.length]).toEqual(['7120', 1]);
});

test('after a session ends without a logout, only the same member finds her branch again', async () => {
  const { saved, again } = await startAgain();
  processor = await again();
  const { root } = processor;
  root.setAppParam('sucursal', '7333');
  await auth().signOut();
  await reported();
  expect([root.userInfo, root.appParams]).toEqual([NOBODY, { sucursal: '7333' }]);
  expect(rebuildPages).toHaveBeenCalledTimes(1);
  expect(Object.values(saved)).toEqual([JSON.stringify({ uid: ana })]);

  await signInAs('ana@correo.mx');
  await reported();
  expect(root.appParams).toEqual({ sucursal: '7333' });
  await auth().signOut();
  await reported();
  await signInAs('luis@correo.mx');
  await reported();
  expect(root.appParams).toEqual({});
});

test.each([
  ['rebuilds the pages for a guest', () => undefined, 1],
  ['has no effect if a sign-out follows at once', () => auth().signOut(), 0],
])('a sign-in in another tab %s', async (_what, next, times) => {
  // Simulates a sign-in in another tab: Firebase does not call `beforeAuthStateChanged` for it.
  const before = jest.spyOn(auth(), 'beforeAuthStateChanged').mockReturnValue(() => undefined);
  processor = await start();
  await signInAs('ana@correo.mx');
  await next();
  await reported();
  before.mockRestore();
  expect(rebuildPages).toHaveBeenCalledTimes(times);
});

test('a tab that missed a sign-in in another tab loads the member when it wakes up', async () => {
  const before = jest.spyOn(auth(), 'beforeAuthStateChanged').mockReturnValue(() => undefined);
  processor = await start();
  client.cloud.database.set(`${MEMBERS}/${luis}/name`, 5); // invalid, so that loading fails
  await signInAs('luis@correo.mx');
  await reported();
  client.cloud.database.set(`${MEMBERS}/${luis}/name`, 'Luis Mora');
  processor.root.askForMemberNews();
  await reported();
  before.mockRestore();
  expect(processor.root.userInfo?.name).toBe('Luis Mora');
  expect(rebuildPages).toHaveBeenCalledTimes(1);
});

test('a response that arrives during the logout does not restore the data of the member', async () => {
  const { saved, again } = await startAgain();
  processor = await again();
  await reported();
  processor.root.askForMemberNews();
  processor.root.forgetShopper();
  await reported();
  expect([processor.root.userInfo, saved]).toEqual([undefined, {}]);
});

test.each([
  [
    'logs out',
    () => {
      processor?.root.forgetShopper();
      return auth().signOut();
    },
    NOBODY,
  ],
  ['is replaced by a member whose record is invalid', () => signInAs('luis@correo.mx'), undefined],
])('no data remains of a shopper who %s', async (_what, change, userInfo) => {
  client.cloud.database.set(`${MEMBERS}/${luis}/name`, 5);
  await signInAs('ana@correo.mx');
  const { root } = (processor = await start());
  root.setAppParam('direccionNotas', 'Timbre 4');
  root.setControlExtraData({ controlId: 'field', data: 'Calle 5' });
  store.dispatch({
    type: AppStateConstants.FIREBASE_REALTIME_DATABASE_UPDATE_CACHE,
    payload: { route: { path: `Direcciones/${ana}` }, data: { calle: 'Calle 5' } },
  });
  const onError = jest.fn();
  root.databaseCore.read({
    path: `Direcciones/${ana}`,
    projectId,
    isDevelopment: false,
    isRealTime: true,
    listener: () => undefined,
    onError,
  });
  const writeStreet = (text: string) =>
    store.dispatch({
      type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID,
      payload: { control: { id: 'street' }, dataToUpdate: { text } },
    });
  const street = () => store.getState().flattedControls.get('street')?.control;
  pushPage('address');
  writeStreet('Calle 5');
  const slowLoad = root.loadFirebaseUserInfo();
  await change();
  await Promise.allSettled([slowLoad, reported()]);

  expect(root.userInfo).toEqual(userInfo);
  expect(onError).not.toHaveBeenCalled();
  expect([root.appParams, root.controlsExtraData]).toEqual([{}, {}]);
  expect(store.getState().firebaseRealtimeDatabase.cache).toEqual([]);

  expect(street()).toHaveProperty('text', 'Calle 5'); // the page is still on the screen
  store.dispatch({ type: AppStateConstants.ROUTING_GO_BACK });
  expect(street()).not.toHaveProperty('text');
  writeStreet('Calle 6');
  pushPage('home');
  expect(street()).toHaveProperty('text', 'Calle 6');
});

test('copies of a processor share its root, but not their inputs', async () => {
  processor = await start();
  const copy = processor.copyProcessorWithContext({ a: 1 });
  const inputs = { b: 2 };
  const second = copy.copyProcessorWithContext(inputs);
  expect(second.ovewritedPageParams).toBe(inputs);
  expect(copy.ovewritedPageParams).toEqual({ a: 1 });
  expect(second.root).toBe(processor.root);
  expect(processor.ovewritedPageParams).toBeUndefined();
});

test('leaving a page stops its timers and listeners, but not its timeouts', async () => {
  processor = await start();
  const { root } = processor;
  const stopped: string[] = [];
  const cancel = (name: string) => ({ cancel: () => void stopped.push(name) });
  jest.useFakeTimers();
  try {
    root.registerInterval(() => stopped.push('interval ran'), 10);
    root.registerTimer({ timer: setInterval(() => stopped.push('timer ran'), 10) });
    root.registerTimeout(() => stopped.push('timeout ran'), 20);
    root.registerListUpdater('list', cancel('first fill'));
    root.registerListUpdater('list', cancel('second fill'));
    root.registerGeoQuery([cancel('geo query')]);
    root.databaseCore.cleanListeners = cancel('live reads').cancel;

    store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_OPEN, payload: {} });
    expect(stopped).toEqual([]);
    pushPage('home');
    jest.advanceTimersByTime(30);
    expect(stopped).toEqual(['second fill', 'live reads', 'geo query', 'timeout ran']);

    root.registerTimeout(() => stopped.push('late'), 20);
    processor.copyProcessorWithContext({}).destroy();
    jest.advanceTimersByTime(30);
    expect(stopped).not.toContain('late');
  } finally {
    jest.useRealTimers();
  }
});
