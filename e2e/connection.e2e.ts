import assert from 'node:assert/strict';
import { test } from 'node:test';

import { controls } from '../src/definition/controlIds';

import { openPhone } from './phoneConnection';
import {
  addMilk,
  controlOf,
  customDataPath,
  dataPath,
  openMenu,
  openShopFor,
  see,
  signIn,
  tap,
  until,
} from './shopper';

const shop = openShopFor('all');

test('without a connection the app starts with the last known products and cart', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await addMilk(page);

  await change('none');
  await page.reload();
  await see(page, 'Velmora Centro', 'Calle Casa 10', 'Ofertas de la semana', 'CAFE MOLIDO 400 G');
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Mi carrito', 'LECHE ENTERA 1 L A', '$25.00');
});

test('pictures that failed to load appear when the connection is back', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  await change('none');
  await page.reload();
  await see(page, 'Para tu mascota');
  await page.waitForTimeout(1000); // time for the pictures to fail
  const banner = page.locator('img[src*="banner-LACTEOS"]');
  assert.equal(await banner.count(), 0);
  await change('good');
  await banner.waitFor();
});

test('choosing a branch without a connection shows an error and keeps the current branch', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await addMilk(page);
  await tap(page, 'Velmora Centro');
  await see(page, 'Velmora Norte');

  await change('none');
  await tap(page, 'Velmora Norte');
  await tap(page, 'Si');
  await see(page, 'No hay conexión a internet', 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  await page.goBack();
  await see(page, 'Velmora Centro', 'Calle Casa 10', '1');

  // the failed change is not sent later, when the connection is back
  await change('good');
  await page.reload();
  await see(page, 'Velmora Centro', 'Para tu mascota', '1');
  const branch = shop.cloud.database.read(`${customDataPath('ana')}/sucursal`);
  assert.equal(branch, '7120');
});

test('an address is saved once, even if the response to the first attempt was lost', async () => {
  const { page } = await openPhone(shop);
  await signIn(page, 'ana');
  await tap(page, 'Calle Casa 10');
  await tap(page, 'Agregar dirección');
  await page.getByPlaceholder('Busca tu calle o colonia').fill('Parque');
  await tap(page, 'Calle Parque 10');
  await tap(page, 'Seleccionar ubicación');
  const place = dataPath('Direcciones/ana/Direcciones');
  const saved = () => Object.keys(shop.cloud.database.read(place) as object).length;
  const before = saved();
  shop.cloud.faults.add({ path: place, answer: 'silence', times: 1 });
  await tap(page, 'Guardar dirección');
  await see(page, 'No hay conexión a internet');
  assert.equal(saved(), before + 1);
  await tap(page, 'Ok');
  await tap(page, 'Guardar dirección');
  await see(page, 'Para tu mascota', 'Calle Parque 10');
  assert.equal(saved(), before + 1);
});

test('a chat message arrives once, even if an attempt fails or its response is lost', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await openMenu(page);
  await tap(page, 'Mis pedidos');
  await page.getByText('$345.00').first().tap();
  await see(page, 'Solicitud');
  await controlOf(page, controls.deliveryOrder.chat).tap();
  await see(page, 'Hola Ana, recibimos tu pedido.');

  const chat = dataPath('Pedidos/demo-entrega/Chat usuario restaurante');
  const sent = () =>
    Object.values(shop.cloud.database.read(chat) as Record<string, Record<string, unknown>>)
      .filter(({ Sender }) => Sender === 'ana')
      .map(({ Mensaje }) => Mensaje);
  const field = page.getByPlaceholder('Escribe un mensaje');
  const sendInVain = async () => {
    await tap(page, 'Enviar');
    await see(page, 'Inténtelo nuevamente');
    await tap(page, 'Ok');
    assert.equal(await field.inputValue(), 'Sin cebolla');
  };
  await field.fill('Sin cebolla');
  await change('silent');
  await sendInVain();
  await change('good');
  await page.waitForTimeout(1000); // a pending request would arrive in this time
  assert.deepEqual(sent(), []);

  shop.cloud.faults.add({ path: chat, answer: 'silence', times: 1 });
  await sendInVain();
  assert.deepEqual(sent(), ['Sin cebolla']);
  await field.fill('Sin cebolla, gracias');
  await tap(page, 'Enviar');
  await until(() => sent().includes('Sin cebolla, gracias'));
  assert.equal(sent().length, 1);

  // "Con queso" arrives although the app shows an error: the next message must not overwrite it
  shop.cloud.faults.add({ path: chat, answer: 'silence', times: 1 });
  await field.fill('Con queso');
  await tap(page, 'Enviar');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  await field.fill('¿A qué hora llega?');
  await tap(page, 'Enviar');
  await until(() => sent().includes('¿A qué hora llega?'));
  assert.deepEqual(sent(), ['Sin cebolla, gracias', 'Con queso', '¿A qué hora llega?']);
});

test('a slow start tells the shopper that the connection is slow', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'bruno');
  await see(page, 'Para tu mascota');
  await change('silent');
  await page.evaluate(() => localStorage.clear()); // otherwise the app would start with stored data
  await page.reload();
  await page.getByText('La conexión está lenta').waitFor();
});
