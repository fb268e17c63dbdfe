import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { controlOf, dataPath, memberPath, openShop, see, signIn, tap, type Shop } from './shopper';

let shop: Shop;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

type Connection = 'good' | 'none' | 'silence';

/**
 * Opens the shop and gives what changes the phone's connection. A phone carries the app itself: only
 * the cloud gets out of reach, or never answers.
 */
async function openPhone() {
  const page = await shop.phone({ settings: { marksControls: true } });
  let connection: Connection = 'good';
  await page.context().routeWebSocket(/./, (socket) => {
    if (connection === 'good') socket.connectToServer();
    else if (connection === 'none') void socket.close();
  });
  await page.context().route(/./, async (route) => {
    const { pathname } = new URL(route.request().url());
    const isOfApp = /^\/(_expo\/.*|assets\/.*)?$/.test(pathname);
    if (isOfApp || connection === 'good') await route.continue();
    else if (connection === 'none') await route.abort('internetdisconnected');
  });
  await page.reload(); // the first connection was made before
  const setConnection = async (changed: Connection) => {
    connection = changed;
    if (changed !== 'good') shop.cloud.dropConnections();
    await page.evaluate(
      (event) => dispatchEvent(new Event(event)),
      changed === 'good' ? 'online' : 'offline',
    );
  };
  return { page, setConnection };
}

const addMilk = async (page: Page) => {
  await tap(page, 'LECHE ENTERA 1 L A');
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito', 'Para tu mascota');
};

test('without a connection a member finds the shop and the cart as they were', async () => {
  const { page, setConnection } = await openPhone();
  await signIn(page, 'ana');
  await addMilk(page);

  await setConnection('none');
  await page.reload();
  await see(page, 'Velmora Centro', 'Calle Casa 10', 'Ofertas de la semana', 'CAFE MOLIDO 400 G');
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Mi carrito', 'LECHE ENTERA 1 L A', '$25.00');
});

test('a branch chosen without a connection says so, and the one before stays', async () => {
  const { page, setConnection } = await openPhone();
  await signIn(page, 'ana');
  await addMilk(page);
  await tap(page, 'Velmora Centro');
  await see(page, 'Velmora Norte');

  await setConnection('none');
  await tap(page, 'Velmora Norte');
  await tap(page, 'Si');
  await see(page, 'No hay conexión a internet', 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  await page.goBack();
  await see(page, 'Velmora Centro', 'Calle Casa 10', '1');

  // nor does it change behind the member's back
  await setConnection('good');
  await page.reload();
  await see(page, 'Velmora Centro', 'Para tu mascota', '1');
  const branch = shop.cloud.database.read(`${memberPath('ana')}/customData/sucursal`);
  assert.equal(branch, '7120');
});

test('an order confirmed without a connection is placed once it is back, and once only', async () => {
  const orders = () => Object.keys(shop.cloud.database.read(dataPath('Pedidos')) as object);
  const before = orders();
  const { page, setConnection } = await openPhone();
  await signIn(page, 'ana');
  await addMilk(page);
  await controlOf(page, controls.home.cart).tap();
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido', '$80.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido', '$80.00');

  await setConnection('none');
  const confirmInVain = async () => {
    await tap(page, 'Confirmar');
    await see(page, 'No hay conexión a internet', 'Inténtelo nuevamente');
    await tap(page, 'Ok');
  };
  await confirmInVain();
  await confirmInVain();
  await setConnection('good');
  await page.waitForTimeout(1000); // time for whatever is still under way
  assert.deepEqual(orders(), before);

  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  assert.equal(orders().length, before.length + 1);
});

test('a start that takes long says why', async () => {
  const { page, setConnection } = await openPhone();
  await signIn(page, 'bruno');
  await see(page, 'Para tu mascota');
  await setConnection('silence');
  await page.reload();
  await page.getByText('La conexión está lenta').waitFor();
});
