import assert from 'node:assert/strict';
import { afterEach, beforeEach, test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import {
  controlOf,
  dataPath,
  openHome,
  openMenu,
  openShop,
  see,
  shown,
  tap,
  type Shop,
} from './shopper';

let shop: Shop;
beforeEach(async () => {
  shop = await openShop();
});
afterEach(() => shop.close());

const isStruck = (page: Page, text: string) =>
  shown(page, text).evaluate(
    (element) => getComputedStyle(element).textDecorationLine === 'line-through',
  );

const readsOf = (place: string) =>
  shop.cloud.log.entries.filter(
    ({ action, path }) => action === 'get' && String(path).includes(dataPath(place)),
  ).length;

test('home shows what the branch sells, and what an offer or a bonus changes', async () => {
  const page = await openHome(shop, 'ana');
  await see(page, 'Velmora Centro', 'Calle Casa 10', 'Oferta: $99.00', 'Bonificación: $5.00');
  assert.deepEqual(
    [await isStruck(page, '$120.00'), await isStruck(page, '$45.00')],
    [true, false],
  );
  await see(page, '$32.00');
  assert.equal(await page.getByText('REFRESCO COLA 2 L').count(), 0, 'sold out');

  // the bonus goes to the club card, the price stays
  await tap(page, 'ACEITE VEGETAL 900 ML');
  await see(page, 'Promoción en tu sucursal', 'por pieza');
  assert.equal(await controlOf(page, controls.product.linePrice).textContent(), '$45.00');
  await page.goBack();
  await see(page, 'Visto recientemente');
  assert.equal(await controlOf(page, controls.home.lastViewedPrice).textContent(), '$45.00');
  assert.equal(await isStruck(page, '$45.00'), false);

  await tap(page, 'Visto recientemente');
  await see(page, 'Agregar');
  assert.equal(readsOf('Seccion_uno/SEC1'), 1, 'the sections are remembered');
});

test('the product seen last is sold out once the branch changes with the address', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'CAFE MOLIDO 400 G');
  await see(page, 'Agregar');
  await page.goBack();
  await see(page, 'Visto recientemente', '$99.00');

  await tap(page, 'Calle Casa 10');
  await tap(page, 'Lago');
  await see(page, 'Velmora Lago', 'SIN STOCK');
  assert.equal(await page.getByText('$99.00', { exact: true }).count(), 0);
  await tap(page, 'Visto recientemente');
  await see(page, 'Sin stock');
  assert.equal(await page.getByText('Agregar').count(), 0);
});

test('a favourite shows at once, and its page empties with the last one', async () => {
  const page = await openHome(shop, 'ana');
  const name = 'LECHE DESLACTOSADA 1/2 L.';
  const stored = () =>
    Object.keys(shop.cloud.database.read(dataPath('Favoritos/ana/Productos')) ?? {}).length;
  const heart = controlOf(page, controls.product.favourite);

  await tap(page, name);
  await see(page, 'Agregar');
  const outlined = (await heart.textContent()) ?? '';
  shop.cloud.faults.order({ path: dataPath('Favoritos/ana'), times: 1 });
  await heart.tap();
  await see(page, 'Inténtelo nuevamente');
  assert.deepEqual([await heart.textContent(), stored()], [outlined, 0]);
  await heart.tap();
  await heart.filter({ hasNotText: outlined }).waitFor();
  assert.equal(stored(), 1);

  await page.goBack();
  await controlOf(page, controls.home.cart).waitFor();
  await openMenu(page);
  await tap(page, 'Favoritos');
  await tap(page, 'Leche Deslactosada 1/2 L.');
  await see(page, 'Agregar');
  await page.goBack();
  await controlOf(page, controls.favourites.remove).tap();
  await see(page, 'Aún no tienes favoritos');
  assert.equal(stored(), 0);
});

test('a product tells what its maker wrote, or that there is nothing', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'AGUACATE HASS');
  await tap(page, 'Información');
  await see(page, 'Sin información');
  await tap(page, 'Galería');
  await see(page, 'Este producto no cuenta con galería');
  await page.goBack();

  await tap(page, 'CAFE MOLIDO 400 G');
  await tap(page, 'Información');
  await page.frameLocator('iframe').getByText('product information').waitFor();
  await tap(page, 'Información del producto');
  await tap(page, 'Ingredientes');
  const sheet = page.frameLocator('iframe').getByText('ingredients');
  await sheet.waitFor();
  await page.goBack();
  await tap(page, 'Información');
  await see(page, 'Información del producto');
  assert.equal(await sheet.count(), 0, 'another product may follow');
});
