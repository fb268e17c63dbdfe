/** @jest-environment node */
import {
  child,
  get,
  limitToFirst,
  onDisconnect,
  onValue,
  orderByChild,
  query,
  runTransaction,
  serverTimestamp,
  set,
  startAt,
  update,
} from 'firebase/database';
import type { Query } from 'firebase/database';
import { WebSocket } from 'ws';

import { buildSettings } from '@/shell/buildSettings';

import { testClient, testCloud } from '../test/cloudClient';

import { dataPath } from './dataPath';

/** Collects the values that a listener receives. `until` waits for a certain value. */
function follow(place: Query) {
  const seen: unknown[] = [];
  const waiting: (() => void)[] = [];
  onValue(place, (snapshot) => {
    seen.push(snapshot.val());
    waiting.forEach((look) => look());
  });
  const until = (value: unknown) =>
    new Promise<void>((resolve) => {
      const look = () => JSON.stringify(seen.at(-1)) === JSON.stringify(value) && resolve();
      waiting.push(look);
      look();
    });
  return { seen, until };
}

test('a client that listens to a value and changes it never gets the old value again', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  const place = ana.at('Favoritos/ana/visitas');
  await set(place, 1);
  const { seen, until } = follow(place);
  await until(1);
  await set(place, 42);
  expect(seen).toEqual([1, 42]);
});

test('an update with one refused path writes nothing', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  const changes = { 'Favoritos/ana/UsuarioID': 'ana', 'Tiendas/7120/telefono': '0' };
  await expect(update(ana.at(''), changes)).rejects.toThrow('PERMISSION_DENIED');
  expect((await get(ana.at('Favoritos/ana'))).exists()).toBe(false);
});

test('a long text reaches another client unchanged', async () => {
  const cloud = await testCloud();
  const [one, other] = [await testClient(cloud, 'ana'), await testClient(cloud, 'ana')];
  const text = 'ñ'.repeat(50_000);
  await set(one.at('Favoritos/ana/nota'), text);
  expect((await get(other.at('Favoritos/ana/nota'))).val()).toBe(text);
});

test('a large answer arrives in parts, so that a client on a slow network sees it coming', async () => {
  const cloud = await testCloud();
  cloud.database.set(dataPath('Tiendas/nueva'), 'x'.repeat(40_000));
  const socket = new WebSocket(`ws://127.0.0.1:${cloud.port}/.ws?v=5`);
  const read = { r: 1, a: 'g', b: { p: dataPath('Tiendas/nueva') } };
  const messages: string[] = [];
  await new Promise<void>((resolve) => {
    socket.on('open', () => socket.send(JSON.stringify({ t: 'd', d: read })));
    socket.on('message', (data) => messages.push(String(data)) === 5 && resolve());
  });
  socket.close();
  const [, count, ...parts] = messages;
  expect([count, parts.map(({ length }) => length < 20_000)]).toEqual(['3', [true, true, true]]);
});

test('simultaneous transactions of two clients are all applied', async () => {
  const cloud = await testCloud();
  const devices = [await testClient(cloud, 'ana'), await testClient(cloud, 'ana')];
  const add = (device: (typeof devices)[number]) =>
    runTransaction(device.at('Favoritos/ana/visitas'), (count: number | null) => (count ?? 0) + 1);
  await Promise.all(Array.from({ length: 10 }, (_, turn) => add(devices[turn % 2]!)));
  expect((await get(devices[0]!.at('Favoritos/ana/visitas'))).val()).toBe(10);
});

test('a transaction does not reveal data that its client may not read', async () => {
  const bruno = await testClient(await testCloud(), 'bruno');
  const guess = runTransaction(bruno.at('Pedidos/demo-entrega/Total'), () => 1);
  await expect(guess).rejects.toThrow(/permission.denied/i);
});

test('the cloud and the SDK compute the same hash for a record with numbers, texts and lists', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  const place = ana.at('Favoritos/ana/resumen');
  const record = { 10: 'diez', 9: 1.5, lista: [1, -0.25], 'café ñ': true, vacío: '' };
  await set(place, record);
  const { committed, snapshot } = await runTransaction(place, (value) => ({ ...value, z: 1 }));
  expect([committed, snapshot.val()]).toEqual([true, { ...record, z: 1 }]);
});

test('a new first entry pushes the last one out of a limited live query', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  const place = ana.at('Favoritos/ana/Productos');
  await set(place, { a: { orden: 2 }, b: { orden: 3 }, c: { orden: 'texto' }, d: { orden: 0 } });
  const { until } = follow(query(place, orderByChild('orden'), startAt(1), limitToFirst(2)));
  await until({ a: { orden: 2 }, b: { orden: 3 } });
  await set(child(place, 'e'), { orden: 1 });
  await until({ a: { orden: 2 }, e: { orden: 1 } });
});

test('a one-time query needs an index, as in a real project', async () => {
  const ana = await testClient(await testCloud(), 'ana');
  const searchBy = (member: string) => get(query(ana.at('Subcategorias'), orderByChild(member)));
  expect((await searchBy('Categoria')).exists()).toBe(true);
  await expect(searchBy('Nombre')).rejects.toThrow('".indexOn": "Nombre"');
});

test('signing out ends the listeners on the member’s own data', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  const status = ana.at('Pedidos/demo-entrega/Status');
  const seen: unknown[] = [];
  const ended = new Promise((resolve) => {
    onValue(status, (snapshot) => seen.push(snapshot.val()), resolve);
  });
  await get(status);
  await ana.auth.signOut();
  expect(await ended).toMatchObject({ code: 'PERMISSION_DENIED' });
  expect(seen).toEqual(['Solicitud']);
});

test('a client that started before the cloud connects as soon as the cloud is running', async () => {
  const port = 20_000 + (process.pid % 12_000); // the system uses higher ports by itself
  const early = await testClient({ port });
  const { until } = follow(early.at('Tiendas/7120/sucursal'));
  const firstTryFails = 300;
  await new Promise((resolve) => setTimeout(resolve, firstTryFails));
  await testCloud({ port });
  await until('Velmora Centro');
}, 15_000);

test('a write that a client registered with `onDisconnect` is done when its connection ends', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  await onDisconnect(ana.at('Favoritos/ana/visto')).set(serverTimestamp());
  cloud.dropConnections();
  const again = await testClient(cloud, 'ana');
  const seen = (await get(again.at('Favoritos/ana/visto'))).val() as number;
  expect(Math.abs(seen - Date.now())).toBeLessThan(5000);
});

const endless = '['.repeat(20_000) + ']'.repeat(20_000);
test.each([
  ['a text that is not JSON', 'hello'],
  ['null', 'null'],
  ['a message without content', '{"t":"d"}'],
  ['a deeply nested request number', `{"t":"d","d":{"r":${endless},"a":"s","b":{}}}`],
])('invalid data (%s) only closes the connection of its sender', async (_name, text) => {
  const cloud = await testCloud();
  const socket = new WebSocket(`ws://127.0.0.1:${cloud.port}/.ws?v=5`);
  const ended = new Promise((resolve) => socket.on('close', resolve));
  socket.on('open', () => socket.send(text));
  await ended;
  const { at } = await testClient(cloud);
  expect((await get(at('Tiendas/7120/sucursal'))).val()).toBe('Velmora Centro');
});

const nested = (levels: number) => `${'{"a":'.repeat(levels)}1${'}'.repeat(levels)}`;
const report = `projects/${buildSettings.projectId}/data/ErroresAppCliente`;

// Sends the writes without the SDK, because the SDK never sends invalid data. Other clients can.
test.each([
  ['27 levels of data are accepted', `${report}/1`, nested(27), 'ok'],
  ['28 levels of data are refused', `${report}/1`, nested(28), 'invalid'],
  ['4000 levels of data are refused', `${report}/1`, nested(4000), 'invalid'],
  ['a key ".value" is refused', `${report}/.value`, '1', 'invalid'],
  ['".value" in a path is refused', 'projects/.value/data/ErroresAppCliente/1', '1', 'invalid'],
  ['a key "__proto__" is refused', `${report}/__proto__`, '{".value":1,".priority":1}', 'invalid'],
  ['a key with a dot is refused', `${report}/1`, '{"a.b":1}', 'invalid'],
  ['a record in ".value" is refused', `${report}/1`, '{".value":{"a":1},".priority":1}', 'invalid'],
  ['".value" with a key is refused', `${report}/1`, '{".value":1,".priority":1,"a":1}', 'invalid'],
  ['a key of 768 bytes is accepted', `${report}/${'ñ'.repeat(384)}`, '1', 'ok'],
  ['a key of 770 bytes is refused', `${report}/${'ñ'.repeat(385)}`, '1', 'invalid'],
  ['a key with half a surrogate pair is refused', `${report}/\\ud83d`, '1', 'invalid'],
  ['a key with a control character is refused', `${report}/1`, '{"a\\u0000":1}', 'invalid'],
  ['a text above 10 MB is refused', `${report}/1`, `"${'ñ'.repeat(5 * 2 ** 20 + 1)}"`, 'invalid'],
  ['an infinite number is refused', `${report}/1`, '1e999', 'invalid'],
])('writes are validated as in Firebase: %s', async (_name, path, value, status) => {
  const cloud = await testCloud();
  const socket = new WebSocket(`ws://127.0.0.1:${cloud.port}/.ws?v=5`);
  const answer = new Promise((resolve) => {
    socket.on('open', () =>
      socket.send(`{"t":"d","d":{"r":1,"a":"p","b":{"p":"${path}","d":${value}}}}`),
    );
    socket.on(
      'message',
      (data) => String(data).includes('"r":1') && resolve(JSON.parse(String(data))),
    );
  });
  expect(await answer).toMatchObject({ d: { b: { s: status } } });
  socket.close();
});

test('a write of more than 16 MB fails, but later writes of the client succeed', async () => {
  const { at } = await testClient(await testCloud(), 'ana');
  const half = 'x'.repeat(9 * 2 ** 20);
  await expect(set(at('Favoritos/ana'), { a: half, b: half })).rejects.toThrow('TOO_BIG');
  await set(at('Favoritos/ana'), { a: 1 });
});

test('a listener with an invalid query does not make the writes of others fail', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  const socket = new WebSocket(`ws://127.0.0.1:${cloud.port}/.ws?v=5`);
  const listen = { r: 1, a: 'q', b: { p: dataPath('Tiendas/nueva'), q: { i: 5 }, t: 1 } };
  const answered = new Promise((resolve) =>
    socket.on('message', (data) => String(data).includes('"r":1') && resolve(true)),
  );
  socket.on('open', () => socket.send(JSON.stringify({ t: 'd', d: listen })));
  await answered;
  cloud.database.set(dataPath('Tiendas/nueva'), { a: 1 });
  expect((await get(ana.at('Tiendas/nueva/a'))).val()).toBe(1);
  socket.close();
});

test('the pings of an idle client are answered', async () => {
  const cloud = await testCloud();
  const socket = new WebSocket(`ws://127.0.0.1:${cloud.port}/.ws?v=5`);
  const messages: unknown[] = [];
  await new Promise<void>((resolve) => {
    socket.on('open', () => ['0', '{"t":"c","d":{"t":"p","d":{}}}'].map((one) => socket.send(one)));
    socket.on('message', (data) => messages.push(JSON.parse(String(data))) === 2 && resolve());
  });
  socket.close();
  expect(messages[1]).toEqual({ t: 'c', d: { t: 'o', d: {} } });
});
