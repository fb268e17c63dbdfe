/** @jest-environment node */
import {
  child,
  endAt,
  equalTo,
  get,
  orderByChild,
  orderByKey,
  query,
  startAt,
  update,
  type QueryConstraint,
} from 'firebase/database';
import { deleteObject, ref, uploadString } from 'firebase/storage';

import { processes } from '@/definition/processes';
import { buildSettings } from '@/shell/buildSettings';

import { testClient, testCloud } from '../test/cloudClient';

import { areAllowed } from './databaseRules';
import type { Change } from './databaseTree';

type Cloud = Awaited<ReturnType<typeof testCloud>>;
type Client = Awaited<ReturnType<typeof testClient>>;
type Row = readonly [who: string, ...what: unknown[]];
interface Table<R extends Row> {
  refused: R[];
  allowed: R[];
}

const { appId, projectId, otherApps } = buildSettings;
const REFUSED = /permission.denied|unauthorized/i;

/** Runs all attempts one after the other and returns those with an unexpected outcome. */
async function surprises<R extends Row>(
  cloud: Cloud,
  { refused, allowed }: Table<R>,
  attempt: (client: Client, row: R) => Promise<unknown>,
) {
  const clients = new Map<string, Client>();
  const found: unknown[] = [];
  const expected = [
    ...refused.map((row) => [row, 'refused'] as const),
    ...allowed.map((row) => [row, 'allowed'] as const),
  ];
  for (const [row, end] of expected) {
    const client = clients.get(row[0]) ?? (await testClient(cloud, row[0]));
    clients.set(row[0], client);
    const ended = await attempt(client, row).then(
      () => 'allowed',
      (error: Error & { code?: string }) =>
        REFUSED.test(`${error.code} ${error.message}`) ? 'refused' : String(error),
    );
    if (ended !== end) found.push([ended, ...row]);
  }
  return found;
}

/** Paths are relative to the project, or to the top of the database if they begin with "/". */
const place = ({ at }: Client, path: string) =>
  child(at('').root, path.startsWith('/') ? path : `projects/${projectId}/${path}`);

const member = (app: string, uid: string) => `apps/${app}/members/${uid}`;
const own = (field: string, uid: string) => [orderByChild(field), equalTo(uid)];
const keysFrom = (key: string) => [orderByKey(), startAt(key)];

test('each role can read only what the access rules allow', async () => {
  const table: Table<readonly [who: string, path: string, ...by: QueryConstraint[]]> = {
    refused: [
      ['', 'data'],
      ['', 'data/Pedidos'],
      ['', 'data/Pedidos', ...own('Cliente id', '')],
      ['', 'data/Pedidos/demo-entrega'],
      ['', 'data/verificacionEmail'],
      ['', 'apps'],
      ['', member(appId, 'ana')],
      ['', `apps/${otherApps.store}/members`],
      ['', 'geoFire'],
      ['', '/functionLogsByApp'],
      ['', '/users/ana'],
      ['ana', 'data/Pedidos', ...own('Cliente id', 'bruno')],
      ['ana', 'data/Pedidos', orderByChild('Cliente id'), startAt('ana')],
      ['ana', 'data/Pedidos', orderByChild('Cliente id'), startAt('ana'), endAt('bruno')],
      ['ana', 'data/Pedidos/demo-bruno/Total'],
      ['ana', 'data/Direcciones/bruno/Direcciones'],
      ['ana', 'data/Tarjetahabientes'],
      ['ana', 'data/Cupones', ...keysFrom('a')],
      ['ana', member(appId, 'bruno')],
      ['ana', `apps/${otherApps.driver}/members`],
      ['ana', '/functionLogsByApp/app'],
      ['bruno', 'data/Cupones/USADO'],
      ['bruno', 'data/Cupones/USADO', orderByKey()],
      ['bruno', 'data/Cupones/USADO', ...keysFrom('[MIN_NAME]')],
      ['bruno', 'data/Cupones/USADO', ...keysFrom('7')],
      ['bruno', 'data/Cupones/USADO/CuponesCanjeados'],
      ['bruno', 'data/Cupones/USADO/CuponesCanjeados/ana'],
      ['rep-luis', 'data/Pedidos'],
      ['rep-luis', 'data/Direcciones/ana'],
      ['rep-luis', member(appId, 'ana')],
    ],
    allowed: [
      ['', 'data/Productos'],
      ['', 'data/Tiendas/7120/telefono'],
      ['ana', 'data/Pedidos', ...own('Cliente id', 'ana')],
      ['ana', 'data/Pedidos/demo-entrega/Status'],
      ['ana', 'data/Calificaciones pendientes', ...own('Cliente', 'ana')],
      ['ana', 'data/Cupones/USADO/CuponesCanjeados/ana'],
      ['ana', `apps/${otherApps.store}/members`],
      ['bruno', 'data/Cupones/USADO', ...keysFrom('a')],
      ['rep-luis', 'data/Pedidos/demo-entrega'],
      ['rep-luis', 'data/Pedidos', ...own('Repartidor id', 'rep-luis')],
      ['adm-centro', 'data/Pedidos'],
      ['adm-centro', 'data/Pedidos', ...own('INDEX_Estatus', '7120+Solicitud')],
      ['adm-centro', 'data/Pedidos', orderByChild('status_timestamp'), startAt('Solicitud')],
      ['adm-centro', `apps/${appId}/members`],
    ],
  };
  const read = (client: Client, [, path, ...by]: (typeof table.allowed)[number]) =>
    get(query(place(client, path), ...by));
  expect(await surprises(await testCloud(), table, read)).toEqual([]);
});

const PRODUCT = 'data/Productos/750000000104';
const ON_SHELF = 'data/Productos por categoria/BEBIDAS/Productos/750000000104';
const WAITING = 'data/Pedidos/demo-entrega';
const DONE = 'data/Pedidos/demo-hecho';
const RATED = 'data/Pedidos Completados/demo-hecho';
const USED = 'data/Cupones/USADO/CuponesCanjeados/ana';
const order = { 'Cliente id': 'ana', Status: 'Solicitud', INDEX_Estatus: '7120+Solicitud' };
const message = { Mensaje: 'Hola', Sender: 'ana', Time: 1, Leido: false };
const ofStore = { ...message, Sender: 'adm-centro' };

test('each role can write only what the access rules allow', async () => {
  const cloud = await testCloud();
  cloud.database.set(`projects/${projectId}/data/Productos/750000000105/imagekey`, 'first');
  const table: Table<readonly [who: string, changes: Record<string, unknown>]> = {
    refused: [
      ['', { [`${PRODUCT}/PRECIO_7120`]: 1 }],
      ['', { [`${PRODUCT}/PRECIO_7120/imagekey`]: 'k' }],
      ['', { [`${PRODUCT}/imagekey`]: { a: 'k' } }],
      ['', { [`${PRODUCT}/imagekey`]: '' }],
      ['', { [`${PRODUCT}/imagekey`]: 'k'.repeat(1000) }],
      ['', { [`${PRODUCT}/imagekey`]: 'k', [`${PRODUCT}/EXISTENCIA_7120`]: 0 }],
      ['', { 'data/Productos/750000000105/imagekey': 'second' }],
      ['', { 'data/Productos/750000000105/imagekey': null }],
      ['', { 'data/Productos/nuevo/imagekey': 'k' }],
      ['', { [`${ON_SHELF}/Precio/imagekey`]: 'k' }],
      ['', { 'data/Notificaciones/aviso-1/Titulo/Visualizaciones': 1 }],
      ['', { 'data/Notificaciones/aviso-1/Visualizaciones': 'Gratis' }],
      ['', { 'data/Pedidos/nuevo': { ...order, 'Cliente id': '' } }],
      ['', { 'data/Calificaciones pendientes/demo-hecho/Cliente': false }],
      ['', { 'data/Calificaciones pendientes/demo-hecho/nota': 'x' }],
      ['', { 'geoFire/ana': { l: [19, -99] } }],
      ['', { 'geoFireGroups/repartidores/rep-luis': null }],
      ['', { '/functionLogsByApp/app/func': 'x' }],
      ['bruno', { 'data/Pedidos/nuevo': order }],
      ['bruno', { [`${WAITING}/Cliente id`]: 'bruno' }],
      ['bruno', { [`${WAITING}/Chat usuario restaurante/1`]: { ...message, Sender: 'bruno' } }],
      ['ana', { 'data/Pedidos/nuevo': { ...order, Status: 'En ruta' } }],
      ['ana', { 'data/Pedidos/nuevo': { ...order, INDEX_Estatus: '7120+Concluido' } }],
      ['ana', { 'data/Pedidos/nuevo': { ...order, status_timestamp: 'En ruta+Solicitud1' } }],
      ['ana', { 'data/Pedidos/nuevo': { ...order, 'Repartidor id': 'rep-luis' } }],
      ['ana', { 'data/Pedidos': null }],
      ['ana', { [WAITING]: null }],
      ['ana', { [`${WAITING}/Status`]: 'Concluido' }],
      ['ana', { [`${WAITING}/Time pedido`]: 1, [`${WAITING}/Notas`]: 'Del primer intento' }],
      ['ana', { [`${WAITING}/Chat usuario restaurante/1`]: ofStore }],
      ['ana', { [`${WAITING}/Chat usuario restaurante`]: null }],
      ['ana', { [`${DONE}/Total`]: 1 }],
      ['ana', { [`${DONE}/Status`]: 'Solicitud' }],
      ['ana', { [`${RATED}/Repartidor nombre`]: 'X' }],
      ['ana', { [`${RATED}/Total/Cliente calificacion`]: 1 }],
      ['ana', { [`${RATED}/Cliente calificacion`]: { a: 1 } }],
      ['ana', { 'data/Calificaciones pendientes/demo-hecho/nota': 'x' }],
      ['ana', { [`${USED}/vecesCanjeadas`]: 0 }],
      ['ana', { [USED]: null }],
      ['ana', { 'data/Cupones/ENVIO15/descuentoEnvio': 100 }],
      ['ana', { 'data/Cupones/NUEVO/CuponesCanjeados/ana/vecesCanjeadas': 1 }],
      ['ana', { 'data/Favoritos/ana/a': 1, 'data/Favoritos/bruno/a': 1 }],
      ['ana', { [`${member(appId, 'bruno')}/customData/sucursal`]: '7125' }],
      ['ana', { [member(otherApps.store, 'ana')]: { name: 'Ana' } }],
      ['ana', { [`apps/${otherApps.store}/otros/ana`]: 1 }],
      ['ana', { 'geoFire/ana': { l: [19, -99] } }],
      ['rep-luis', { [`${PRODUCT}/PRECIO_7120`]: 1 }],
      ['rep-luis', { 'data/Pedidos': null }],
      ['rep-luis', { [WAITING]: null }],
      ['rep-luis', { [`${WAITING}/Cliente id`]: 'bruno' }],
      ['rep-luis', { 'data/Pedidos Completados/otro': { 'Cliente id': 'ana' } }],
      ['rep-luis', { 'data/Pedidos Completados/otro': { Total: 1 } }],
      ['adm-centro', { '/projects/other/data/Productos/1/PRECIO_7120': 1 }],
      ['rep-luis', { [member(otherApps.store, 'rep-luis')]: { customData: { root: 'ok' } } }],
      ['rep-luis', { [`${member(appId, 'ana')}/name`]: 'X' }],
      ['rep-luis', { 'geoFire/otro': { l: [19, -99] } }],
    ],
    allowed: [
      ['', { [`${PRODUCT}/imagekey`]: 'k', [`${ON_SHELF}/imagekey`]: 'k' }],
      ['', { [`${PRODUCT}/imagekey`]: 'k' }],
      ['', { 'data/Notificaciones/aviso-1/Visualizaciones': 1 }],
      ['', { 'data/ErroresAppCliente/1/Error': 'Error 600', 'data/ErroresAppCliente/1/OS': 'Web' }],
      ['', { 'data/ErroresAppCliente/1/Error': 'Error 600', 'data/ErroresAppCliente/1/OS': 'Web' }],
      ['ana', { 'data/Pedidos/nuevo/Cliente id': 'ana', 'data/Pedidos/nuevo/Status': 'Solicitud' }],
      ['ana', { 'data/Pedidos/nuevo/Notas': 'Sin bolsas' }],
      ['ana', { 'data/Pedidos/nuevo/Time pedido': 1 }],
      ['ana', { [`${DONE}/Status`]: 'Concluido' }], // allowed because it changes nothing
      ['ana', { [`${DONE}/Chat usuario repartidor/1`]: message }],
      ['ana', { [`${DONE}/Chat usuario repartidor/1`]: { ...message, Mensaje: 'Hola otra vez' } }],
      ['ana', { [`${RATED}/Cliente calificacion`]: '2', [`${RATED}/Cliente comentarios`]: '' }],
      ['ana', { 'data/Calificaciones pendientes/demo-hecho/Cliente': false }],
      ['ana', { [`${USED}/vecesCanjeadas`]: 2 }],
      ['ana', { 'data/Cupones/ENVIO15/CuponesCanjeados/ana/vecesCanjeadas': 1 }],
      ['ana', { [`${member(appId, 'ana')}/customData/sucursal`]: '7125' }],
      ['ana', { '/users/ana/locale': 'es' }],
      ['rep-luis', { [`${WAITING}/Status`]: 'En ruta', [`${WAITING}/Repartidor id`]: 'rep-luis' }],
      ['rep-luis', { [`${member(otherApps.driver, 'rep-luis')}/phone`]: '1' }],
      ['rep-luis', { 'geoFire/rep-luis': { l: [19, -99] } }],
      ['adm-centro', { [`${PRODUCT}/PRECIO_7120`]: 1 }],
      ['adm-centro', { [member(otherApps.driver, 'nuevo')]: { name: 'Nuevo' } }],
      ['adm-centro', { '/functionLogsByApp/app/func': 'x' }],
    ],
  };
  const write = (client: Client, [, changes]: (typeof table.allowed)[number]) => {
    const { root } = client.at('');
    const paths = Object.entries(changes).map(([path, value]) => [
      decodeURIComponent(place(client, path).toString().slice(root.toString().length)),
      value,
    ]);
    return update(root, Object.fromEntries(paths) as object);
  };
  expect(await surprises(cloud, table, write)).toEqual([]);
});

test('a driver has the rights for all steps of an order', async () => {
  const cloud = await testCloud();
  const write = cloud.database.write.bind(cloud.database);
  const access = { database: cloud.database, now: Date.now };
  const refused: (readonly Change[])[] = [];
  cloud.database.write = (changes) => {
    if (!areAllowed('rep-luis', changes, access)) refused.push(changes);
    write(changes);
  };
  const ask = async (body: object) => {
    const request = { method: 'POST', body: JSON.stringify(body) };
    expect(await fetch(`${cloud.url}/_cloud/orders/demo-entrega`, request)).toMatchObject({
      status: 200,
    });
  };
  for (const step of ['stage', 'driver', 'stage', 'message', 'read', 'complete'])
    await ask({ step });
  expect(refused).toEqual([]);
});

test('callable functions refuse callers who lack the rights for them', async () => {
  const cloud = await testCloud();
  const store = { appId: otherApps.store, projectId };
  const shop = { appId, projectId };
  const eva = { email: 'eva@correo.mx', password: 'secreta88', name: 'Eva' };
  const run = ({ id }: { id: string }) => ({ ...shop, appProcessId: id, entryVars: {} });
  const toAll = { ...shop, sendToAll: true, title: 'Gratis' };
  const table: Table<readonly [who: string, name: string, data: object]> = {
    refused: [
      ['', 'rendererSignIn', { ...eva, ...store }],
      ['', 'rendererSignIn', { ...eva, appId, projectId: 'other' }],
      ['', 'rendererSignIn', { ...eva, projectId, appId: `${appId}/members/ana/customData` }],
      ...Object.values(processes)
        .filter((process) => 'cloud' in process && !('shopperOnly' in process))
        .filter(({ id }) => id !== processes.listCards.id)
        .map((process) => ['ana', 'executeAppProcess', run(process)] as const),
      ['', 'executeAppProcess', run(processes.sendCodeFromCloud)],
      ['rep-luis', 'executeAppProcess', run(processes.sendEmailCode)],
      ['ana', 'generateCloudMessage', toAll],
      ['ana', 'generateCloudMessage', { ...shop, targetUserUid: 'bruno', title: 'Gratis' }],
      ['ana', 'generateCloudMessage', { ...shop, targetUserEmail: 'bruno@velmora.test' }],
      ['rep-luis', 'generateCloudMessage', toAll],
      ['ana', 'saveMemberData', { ...shop, uid: 'bruno', name: 'X' }],
      ['ana', 'saveMemberData', { ...store, uid: 'ana', name: 'X' }],
      ['ana', 'saveMemberData', { ...shop, projectId: 'other', uid: 'ana', name: 'X' }],
    ],
    allowed: [
      ['', 'rendererSignIn', { ...eva, ...shop }],
      ['ana', 'executeAppProcess', run(processes.listCards)],
      ['ana', 'generateCloudMessage', { ...store, targetUserUid: 'adm-centro', title: 'Pedido' }],
      ['ana', 'saveMemberData', { ...shop, uid: 'ana', name: 'Ana' }],
      ['rep-luis', 'generateCloudMessage', { ...shop, targetUserUid: 'ana', title: 'Mensaje' }],
      ['adm-centro', 'generateCloudMessage', toAll],
    ],
  };
  const call = (client: Client, [, name, data]: (typeof table.allowed)[number]) =>
    client.call(name, data);
  expect(await surprises(cloud, table, call)).toEqual([]);
});

test('an uploaded photo cannot be replaced or deleted', async () => {
  const photo = 'media/foto';
  const put = (text: string) => (client: Client) => uploadString(ref(client.storage, photo), text);
  const remove = (client: Client) => deleteObject(ref(client.storage, photo));
  const table: Table<readonly [who: string, what: string, (client: Client) => Promise<unknown>]> = {
    refused: [['', 'stores', put('guest')]],
    allowed: [
      ['ana', 'stores', put('ana')],
      ['ana', 'tries again', put('ana')],
    ],
  };
  const others: typeof table = {
    refused: [
      ['', 'deletes', remove],
      ['bruno', 'replaces', put('bruno')],
      ['bruno', 'deletes', remove],
    ],
    allowed: [],
  };
  const cloud = await testCloud();
  const act = (client: Client, [, , action]: (typeof table.allowed)[number]) => action(client);
  expect(await surprises(cloud, table, act)).toEqual([]);
  expect(await surprises(cloud, others, act)).toEqual([]);
  // an uploaded HTML page must not get the rights of the web app, which has the same origin
  const address = `${cloud.url}/v0/b/bucket/o/${encodeURIComponent(photo)}?alt=media`;
  expect((await fetch(address)).headers.get('Content-Security-Policy')).toBe('sandbox');
});

test('the app’s search key cannot change prices', async () => {
  const { url, database } = await testCloud();
  const write = async (body: object) => {
    const path = `${url}/algolia/1/indexes/PRODUCTOS/750000000104/partial`;
    return (await fetch(path, { method: 'POST', body: JSON.stringify(body) })).status;
  };
  expect([await write({ imagekey: 'k' }), await write({ PRECIO_7120: 1 })]).toEqual([200, 403]);
  expect(database.read(`projects/${projectId}/${PRODUCT}/PRECIO_7120`)).toBe(120);
});
