/** @jest-environment node */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { createUserWithEmailAndPassword, signInWithEmailAndPassword } from 'firebase/auth';
import { get, set } from 'firebase/database';

import { testClient, testCloud } from '../test/cloudClient';

const control = (url: string) => async (path: string, body?: object, method?: string) => {
  const options = { method: method ?? (body ? 'POST' : 'GET'), body: JSON.stringify(body) };
  const response = await fetch(`${url}/_cloud/${path}`, options);
  return (await response.json()) as any;
};

test('a simulated failure of a service ends after the given number of times', async () => {
  const { url } = await testCloud();
  const ask = control(url);
  const search = async () => (await fetch(`${url}/algolia/1/indexes/PRODUCTOS`)).status;
  await ask('fail', { service: 'algolia', answer: 500, times: 2 });
  expect([await search(), await search(), await search()]).toEqual([500, 500, 200]);

  await ask('fail', { service: 'algolia', answer: 'silence' });
  const signal = AbortSignal.timeout(200);
  await expect(fetch(`${url}/algolia/1/indexes/PRODUCTOS`, { signal })).rejects.toThrow();
  await ask('fail', {});
  expect(await search()).toBe(200);
});

test('a simulated database failure with `times: 1` only refuses the first write', async () => {
  const cloud = await testCloud();
  const ana = await testClient(cloud, 'ana');
  await control(cloud.url)('fail', { path: 'Favoritos', times: 1 });
  const place = ana.at('Favoritos/ana/UsuarioID');
  await expect(set(place, 'ana')).rejects.toThrow('PERMISSION_DENIED');
  await set(place, 'ana');
  expect((await get(place)).val()).toBe('ana');
});

test('the control calls take an order through its stages until it can be rated', async () => {
  const cloud = await testCloud();
  const ask = control(cloud.url);
  const order = await ask('orders/demo-entrega', { step: 'stage' });
  expect(order).toMatchObject({ Status: 'En proceso', INDEX_Estatus: '7120+En proceso' });
  await ask('orders/demo-entrega', { step: 'driver' });
  const talked = await ask('orders/demo-entrega', { step: 'message', text: 'Voy en camino' });
  expect(Object.values(talked['Chat usuario repartidor'])).toMatchObject([
    { Mensaje: 'Voy en camino', Sender: 'rep-luis', Leido: false },
  ]);
  await ask('orders/demo-entrega', { step: 'complete' });
  expect(await ask('data/Pedidos%20Completados/demo-entrega/Repartidor%20nombre')).toBe(
    'Luis Mora',
  );
  expect(await ask('data/Calificaciones%20pendientes/demo-entrega')).toEqual({ Cliente: 'ana' });
});

test('the log contains requests, but no passwords', async () => {
  const cloud = await testCloud();
  await testClient(cloud, 'ana');
  const ask = control(cloud.url);
  const [entry] = await ask('log?service=auth');
  expect(entry).toMatchObject({ status: 200, body: { email: 'ana@velmora.test' } });
  expect(JSON.stringify(await ask('log'))).not.toContain('velmora1');
});

test('a full cloud refuses more large writes, but still saves the data of others', async () => {
  const stateFolder = mkdtempSync(join(tmpdir(), 'cloud-'));
  const first = await testCloud({ stateFolder });
  const [guest, ana] = [await testClient(first), await testClient(first, 'ana')];
  const text = 'x'.repeat(7 * 2 ** 20);
  const fill = async () => {
    for (let report = 1; report < 100; report++) {
      await set(guest.at(`ErroresAppCliente/${report}`), { a: text, b: text });
    }
  };
  await expect(fill()).rejects.toThrow('full');
  await set(ana.at('Favoritos/ana/UsuarioID'), 'ana');
  await first.close();

  const second = await testCloud({ stateFolder });
  const kept = await get((await testClient(second, 'ana')).at('Favoritos/ana/UsuarioID'));
  expect(kept.val()).toBe('ana');
  await second.close();
  rmSync(stateFolder, { recursive: true });
}, 120_000);

test('a restart on another port keeps accounts, data and pictures', async () => {
  const stateFolder = mkdtempSync(join(tmpdir(), 'cloud-'));
  const first = await testCloud({ stateFolder });
  const before = await testClient(first);
  await createUserWithEmailAndPassword(before.auth, 'eva@correo.mx', 'secreta88');
  await control(first.url)('data/Favoritos/eva', { UsuarioID: 'eva' }, 'PUT');
  await first.close();

  const second = await testCloud({ stateFolder });
  const { auth, at } = await testClient(second);
  await signInWithEmailAndPassword(auth, 'eva@correo.mx', 'secreta88');
  const ask = control(second.url);
  expect(await ask('data/Favoritos/eva')).toEqual({ UsuarioID: 'eva' });
  const picture = (await get(at('Productos/750000000104/IMAGE'))).val() as string;
  expect((await fetch(picture)).headers.get('content-type')).toBe('image/png');

  await ask('reset', {});
  expect(await ask('data/Favoritos/eva')).toBeNull();
  await second.close();
  rmSync(stateFolder, { recursive: true });
});
