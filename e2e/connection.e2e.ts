import { after, before, test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { controlOf, openShop, see, signIn, tap, type Shop } from './shopper';

let shop: Shop;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

/** A phone carries the app itself: only the cloud is out of reach, or never answers. */
async function loseConnection(page: Page, how: 'none' | 'silence') {
  await page.context().routeWebSocket(/./, (socket) => void (how === 'none' && socket.close()));
  await page.context().route(/./, async (route) => {
    const { pathname } = new URL(route.request().url());
    if (/^\/(_expo\/.*|assets\/.*)?$/.test(pathname)) await route.continue();
    else if (how === 'none') await route.abort('internetdisconnected');
  });
}

test('without a connection a member finds the shop and the cart as they were', async () => {
  const page = await shop.phone({ settings: { marksControls: true } });
  await signIn(page, 'ana');
  await tap(page, 'LECHE ENTERA 1 L A');
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito', 'Para tu mascota');

  await loseConnection(page, 'none');
  await page.reload();
  await see(page, 'Velmora Centro', 'Calle Casa 10', 'Ofertas de la semana', 'CAFE MOLIDO 400 G');
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Mi carrito', 'LECHE ENTERA 1 L A', '$25.00');
});

test('a start that takes long says why', async () => {
  const page = await shop.phone();
  await signIn(page, 'bruno');
  await see(page, 'Para tu mascota');
  await loseConnection(page, 'silence');
  await page.reload();
  await page.getByText('La conexión está lenta').waitFor();
});
