/** @jest-environment node */
import type { Callable, Processor } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { buildSettings } from '@/shell/buildSettings';

import { startCloudAndClient } from '../../../test/cloudClient';
import { runFunction } from '../../../test/runFunction';
import { startApp } from '../../../test/startApp';
import { updateAuthInfoBuilder } from '../signIn/updateAuthInfo';

import { callableGetAllUsers } from './getAllUsers';
import { callableGetAppUsers } from './getAppUsers';
import { getDataFromOtherUserBuilder } from './getDataFromOtherUser';
import { callableGetUserOtherApp } from './getUserOtherApp';
import { callableSetOtherUserCustomData } from './setOtherUserCustomData';
import { callableSetUserCustomData } from './setUserCustomData';
import { callableUpdateDataFromOtherUser } from './updateDataFromOtherUser';

const { appId, projectId, otherApps } = buildSettings;
const APPS = `projects/${projectId}/apps`;
const STORE_APP = otherApps.store;

let client: Awaited<ReturnType<typeof startCloudAndClient>>;
let processor: Processor;
let store: AppStateStore;
let uid: string;
const alert = jest.fn();

beforeAll(async () => {
  client = await startCloudAndClient();
  uid = await client.register('ana@correo.mx');
  const app = startApp(client.firebase, {}, { alert });
  store = app.store;
  processor = await app.processor;
});
afterAll(async () => {
  processor.destroy();
  await client.close();
});

const SECRETS = { hashedPassword: 'hash', cloudMessagingTokens: { a: 'token' } };

beforeEach(() => {
  client.cloud.database.set(`${APPS}/${STORE_APP}/members`, {
    [uid]: { name: 'Ana in the store', ...SECRETS }, // makes Ana staff, who may access members
  });
  client.cloud.database.set(`${APPS}/${appId}/members`, {
    [uid]: { name: 'Ana', ...SECRETS },
    luis: { name: 'Luis', customData: { sucursal: '7120' }, ...SECRETS },
    ghost: 'no record',
  });
});

const member = (id: string) => client.cloud.database.read(`${APPS}/${appId}/members/${id}`);
const run = async (kind: Callable, entryVars: Record<string, unknown> = {}) =>
  (await runFunction(kind, entryVars, { processor, store })).ran;

const LUIS = { name: 'Luis', customData: { sucursal: '7120' } };
const REQUIRED = [['errorProcess', { message: 'All entry vars are required.' }]];

test.each<[string, Callable, Record<string, unknown>, unknown[]]>([
  [
    'all members',
    callableGetAllUsers,
    {},
    [['successProcess', expect.objectContaining({ luis: LUIS })]],
  ],
  [
    'members of the store',
    callableGetAppUsers,
    { targetAppId: STORE_APP },
    [['successProcess', expect.any(Object)]],
  ],
  [
    'members without an app id',
    callableGetAppUsers,
    { targetAppId: '' },
    [['errorProcess', new Error('Invalid targetAppId ')]],
  ],
  ['one member', getDataFromOtherUserBuilder, { userId: 'luis' }, [['successProcess', LUIS]]],
  ['a member without an id', getDataFromOtherUserBuilder, { userId: '' }, [['successProcess', {}]]],
  [
    'a secret by a made-up id',
    getDataFromOtherUserBuilder,
    { userId: 'luis/hashedPassword' },
    [['successProcess', {}]],
  ],
  [
    'a member by app',
    callableGetUserOtherApp,
    { appId, userId: 'luis' },
    [['successProcess', LUIS]],
  ],
  [
    'a secret by a made-up app',
    callableGetUserOtherApp,
    { appId: `${appId}/members/luis`, userId: 'cloudMessagingTokens' },
    [['errorProcess', 'No user found']],
  ],
  [
    'a blank id',
    callableGetUserOtherApp,
    { appId, userId: ' ' },
    [['errorProcess', 'Empty userId']],
  ],
  [
    'a number as app',
    callableGetUserOtherApp,
    { appId: 5, userId: 'luis' },
    [['errorProcess', 'Invalid appId 5']],
  ],
])('reading %s reveals no secrets', async (_what, kind, entryVars, lists) => {
  const ran = await run(kind, entryVars);
  expect(ran).toEqual(lists);
  expect(JSON.stringify(ran)).not.toMatch(/"hash"|"token"/);
});

test('the next step can read custom data that has just been saved', async () => {
  const address = { calle: 'Calle 5', interior: undefined };
  expect(await run(callableSetUserCustomData, { key: 'direccion', value: address })).toEqual([
    ['then'],
  ]);
  expect(processor.root.userInfo?.customData).toEqual({ direccion: { calle: 'Calle 5' } });
  await run(callableSetUserCustomData, { key: 'direccion' });
  expect(processor.root.userInfo?.customData).toEqual({});
});

test('several values are saved together or not at all, also in memory', async () => {
  const place = `${APPS}/${appId}/members/${uid}/customData`;
  const keep = (values: object) => run(callableSetUserCustomData, { values });
  const centro = { sucursal: '7120', direccion: 'Calle Vecino 10' };
  expect(await keep({ ...centro, last4: '4242' })).toEqual([['then']]);
  client.cloud.faults.add({ path: `${place}/direccion`, times: 1 });
  const norte = { sucursal: '7125', direccion: 'Calle Oficina 10' };
  expect(await keep({ ...norte, last4: undefined })).toEqual([['error', expect.any(Error)]]);
  expect(client.cloud.database.read(place)).toEqual({ ...centro, last4: '4242' });
  expect(processor.root.userInfo?.customData).toEqual({ ...centro, last4: '4242' });

  // the write succeeds even if the member cannot be read again afterwards
  client.cloud.faults.add({ path: `${APPS}/${appId}/members/${uid}`, reads: true });
  expect(await keep({ ...norte, last4: undefined })).toEqual([['then']]);
  await client.answered();
  client.cloud.faults.end();
  expect(client.cloud.database.read(place)).toEqual(norte);
  expect(processor.root.userInfo?.customData).toEqual(norte);
});

test('onlyMissing keeps the values that another phone has saved', async () => {
  const customData = `${APPS}/${appId}/members/${uid}/customData`;
  const keep = (values: object) => run(callableSetUserCustomData, { values, onlyMissing: true });
  client.cloud.database.set(customData, { brand: 'visa', sucursal: '' });
  await Promise.all([
    keep({ brand: 'efectivo', conektaID: 'cus_1', sucursal: '7120' }),
    keep({ brand: 'efectivo', conektaID: 'cus_2' }),
  ]);
  const stored = client.cloud.database.read(customData);
  const conektaID = expect.stringMatching(/^cus_[12]$/);
  expect(stored).toEqual({ brand: 'visa', conektaID, sucursal: '7120' });
  expect(processor.root.userInfo?.customData).toMatchObject(stored as object);
});

test.each<[string, Callable, Record<string, unknown>, unknown[]]>([
  ['without a value', callableSetOtherUserCustomData, { userId: 'luis', key: 'a' }, REQUIRED],
  ['without a member', callableSetOtherUserCustomData, { key: 'a', value: 1 }, REQUIRED],
  [
    'with a record as user id',
    callableSetOtherUserCustomData,
    { userId: {}, key: 'a', value: 1 },
    [['errorProcess', expect.any(Error)]],
  ],
  [
    'for another member under a key with a slash',
    callableSetOtherUserCustomData,
    { userId: 'luis', key: 'a/b', value: 1 },
    [['errorProcess', new Error('Invalid key when setting user custom data [a/b]')]],
  ],
  [
    'of an empty name',
    callableUpdateDataFromOtherUser,
    { userId: 'luis', key: 'name', value: '' },
    REQUIRED,
  ],
  [
    'of the password',
    callableUpdateDataFromOtherUser,
    { userId: 'luis', key: 'hashedPassword', value: 'x' },
    [['errorProcess', new Error('You can only modify the name, phone and photoURL')]],
  ],
  [
    'of a number as name',
    callableUpdateDataFromOtherUser,
    { userId: 'luis', key: 'name', value: 5 },
    [['errorProcess', expect.any(Error)]],
  ],
  [
    'of the e-mail address',
    updateAuthInfoBuilder,
    { key: 'email', value: 'x' },
    [['error', expect.any(Error)], ['finally']],
  ],
  [
    'under a number as key',
    callableSetUserCustomData,
    { key: 5, value: 1 },
    [['error', new Error('Invalid key when setting user custom data [5]')]],
  ],
  [
    'under a key with a slash',
    callableSetUserCustomData,
    { key: 'cliente/tarjeta', value: 1 },
    [['error', new Error('Invalid key when setting user custom data [cliente/tarjeta]')]],
  ],
  [
    'with one invalid key among others',
    callableSetUserCustomData,
    { values: { sucursal: '7120', 'a.b': 1 } },
    [['error', new Error('Invalid key when setting user custom data [a.b]')]],
  ],
])('a write %s is refused', async (_what, kind, entryVars, lists) => {
  jest.spyOn(console, 'error').mockImplementation(); // hides the expected errors
  const before = client.cloud.database.root;
  expect(await run(kind, entryVars)).toEqual(lists);
  expect(client.cloud.database.root).toBe(before);
});

test('changing another member changes only the given field', async () => {
  await run(callableSetOtherUserCustomData, { userId: 'luis', key: 'avisos', value: false });
  await run(callableUpdateDataFromOtherUser, { userId: 'luis', key: 'phone', value: '55' });
  expect(member('luis')).toEqual({
    ...LUIS,
    ...SECRETS,
    phone: '55',
    customData: { sucursal: '7120', avisos: false },
  });
});

test('a new name can be read at once, and can be cleared', async () => {
  expect(await run(updateAuthInfoBuilder, { key: 'name', value: 'Ana Ruiz' })).toEqual([
    ['then'],
    ['finally'],
  ]);
  expect(processor.root.userInfo?.name).toBe('Ana Ruiz');
  await run(updateAuthInfoBuilder, { key: 'name' });
  expect(member(uid)).not.toHaveProperty('name');
});
