import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';
import { buildSettings } from '../src/shell/buildSettings';

import { showToCamera } from './fakeCamera';
import {
  controlOf,
  finger,
  fromMenu,
  leave,
  openHome,
  openShop,
  openShopFor,
  see,
  shown,
  showsIn,
  storedAt,
  tap,
  until,
} from './shopper';

const { search } = controls;

const shop = openShopFor('each');

const searches = () =>
  shop.cloud.log.entries
    .filter(({ path }) => String(path).endsWith(`/indexes/${buildSettings.productIndex}`))
    .map(({ query }) => query as Record<string, string>);
const type = async (page: Page, text: string) => {
  await page.getByPlaceholder('Buscar productos').fill(text);
  await page.keyboard.press('Enter');
};

test('a search loads all result pages in order, and successful searches are remembered', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'Buscar productos');
  await see(page, 'Por todas las categorias', '¿Qué se te antoja hoy?');
  // one step back leads home, because there is no list of recent searches to close first
  await page.goBack();
  await tap(page, 'Buscar productos');
  await type(page, 'leche');
  await see(page, '13 de 13 resultado(s)');
  const names = await controlOf(page, search.results)
    .getByText(/^LECHE/)
    .allTextContents();
  assert.deepEqual(names, [
    'LECHE DESLACTOSADA 1/2 L.',
    ...[...'ABCDEFGHIJKL'].map((brand) => `LECHE ENTERA 1 L ${brand}`),
  ]);
  assert.deepEqual(
    searches().map(({ page: number, query }) => [number, query]),
    [
      [undefined, 'leche'],
      ['1', 'leche'],
      ['2', 'leche'],
    ],
  );

  // going back from a product keeps the scroll position and does not search again
  const last = shown(page, 'LECHE ENTERA 1 L L');
  await last.tap({ trial: true }); // scrolls it into view
  const place = await last.boundingBox();
  await last.tap();
  await see(page, 'Agregar');
  await page.goBack();
  await leave(page, 'Agregar');
  assert.deepEqual([await last.boundingBox(), searches().length], [place, 3]);

  await type(page, 'nada');
  await see(page, 'No encontramos productos', '0 de 0 resultado(s)');
  await page.goBack();
  await tap(page, 'Buscar productos');
  await see(page, 'Búsquedas recientes');
  await page.goBack();
  await leave(page, 'Búsquedas recientes');
  await see(page, '¿Qué se te antoja hoy?');
  await page.goBack();
  await tap(page, 'Buscar productos');
  await tap(page, 'leche');
  await see(page, '13 de 13 resultado(s)');
  const history = Object.values(await storedAt(page, 'Busquedas recientes'));
  assert.deepEqual(history, [{ DESCRIPCION: 'leche' }]);
});

test('a repeated search loads further pages, although its first page is the same', async () => {
  const page = await openHome(shop, 'ana');
  await page.route(/indexes.*page=1/, (route) => route.abort(), { times: 1 });
  await tap(page, 'Buscar productos');
  await type(page, 'leche');
  await see(page, '6 de 13 resultado(s)', 'No pudimos cargar más. Reintentar');
  await tap(page, 'Buscar');
  await see(page, '13 de 13 resultado(s)');
});

test('a category filters the search, and a failed search can be repeated', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, "BEBE'S");
  await see(page, 'JABON NEUTRO', '1 de 1 resultado(s)');
  assert.match(searches()[0]?.filters ?? '', /AND CATEGORIA:'BEBE\\'S'$/);
  await page.goBack();

  await page.route(/indexes.*page=1/, (route) => route.abort(), { times: 1 });
  await tap(page, 'LACTEOS');
  await see(page, '6 de 14 resultado(s)');
  await tap(page, 'No pudimos cargar más. Reintentar');
  await see(page, '14 de 14 resultado(s)');
  shop.cloud.faults.add({ service: 'algolia', answer: 500, times: 1 });
  await type(page, 'queso');
  await see(page, 'No pudimos buscar los productos');
  await tap(page, 'Reintentar');
  await see(page, 'QUESO OAXACA', '1 de 1 resultado(s)');
  await leave(page, 'No pudimos buscar los productos');
  await controlOf(page, search.allCategories).tap();
  await see(page, 'Por todas las categorias');
  await type(page, 'cafe');
  // checks the results only, because the home page beneath shows the same offer price
  await showsIn(page, search.results, '$99.00');
});

test('the on-screen keyboard closes when results show or are scrolled', async () => {
  const page = await openHome(shop, 'ana');
  const isUp = () => page.evaluate(() => document.activeElement!.matches('input'));
  await tap(page, 'Buscar productos');
  await until(isUp);
  await type(page, 'leche');
  await see(page, '13 de 13 resultado(s)');
  await shown(page, 'Por todas las categorias').tap({ trial: true }); // waits until loading is done
  assert.equal(await isUp(), false);

  await page.getByPlaceholder('Buscar productos').last().tap();
  assert.equal(await isUp(), true);
  const { put, move, lift } = await finger(page);
  await put(195, 600);
  for (let y = 600; y >= 500; y -= 10) await move(195, y);
  await lift();
  assert.equal(await isUp(), false);

  await page.goBack();
  await tap(page, 'Buscar productos');
  await see(page, 'Búsquedas recientes');
  await page.setViewportSize({ width: 390, height: 330 });
  await page.getByPlaceholder('Buscar productos').last().tap({ timeout: 5000 }); // fails if covered
});

test('a search continues to load results after some have arrived while a product was open', async () => {
  const page = await openHome(shop, 'ana');
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(/indexes.*page=5/, (route) => released.then(() => route.continue()));
  let isAsked = false;
  void page.waitForRequest(/indexes.*page=5/).then(() => (isAsked = true));
  await tap(page, 'Buscar productos');
  await tap(page, 'Buscar');
  await see(page, '24 de 106 resultado(s)');
  const scrollToEnd = async () => {
    await controlOf(page, search.results).evaluate((list) => {
      for (const part of list.querySelectorAll('div')) part.scrollTop = part.scrollHeight;
    });
    await page.waitForTimeout(300);
  };
  while (!isAsked) await scrollToEnd();
  await scrollToEnd();
  await page.touchscreen.tap(200, 600);
  await see(page, 'Agregar');
  release();
  await page.getByText('36 de 106 resultado(s)').waitFor({ state: 'attached' });
  await page.waitForTimeout(1500); // the product stays open while the list beneath it grows
  const next = page.waitForRequest(/indexes.*page=6/);
  await page.goBack();
  await next;
});

/** Opens the shop in a new browser whose camera shows this code. */
const openWithCode = async (code: string, format?: 'DataMatrix') => {
  await shop.close();
  Object.assign(shop, await openShop(await showToCamera(code, format)));
  return openHome(shop, 'ana');
};
const scan = fromMenu('Escanear código');

test('the scanner opens the scanned product, even if the first searches for it failed', async () => {
  const page = await openWithCode('750000000104');
  await page.route(/indexes/, (route) => route.abort(), { times: 1 });
  shop.cloud.faults.add({ service: 'algolia', answer: 429, times: 1 });
  await scan(page);
  await tap(page, 'Reintentar');
  await tap(page, 'Reintentar');
  await see(page, 'CAFE MOLIDO 400 G', 'Promoción en tu sucursal');
  assert.match(searches()[0]?.filters ?? '', /AND CODIGO:'750000000104'$/);
  const history = Object.values(await storedAt(page, 'Busquedas recientes'));
  assert.deepEqual(history, [{ DESCRIPCION: 'CAFE MOLIDO 400 G' }]);
});

test('a scanned code cannot change the search filter, and the scanner stays ready', async () => {
  const page = await openWithCode("x' OR CODIGO:'750000000104", 'DataMatrix');
  await scan(page);
  await see(page, 'Producto no encontrado', 'Escanear código');
  await page.waitForTimeout(2000); // the camera still sees the code, which must not be read again
  assert.equal(searches().length, 1);
  const isRead = page.waitForRequest(/indexes/);
  await page.evaluate(async () => {
    const camera = document.querySelector('video')!;
    const picture = camera.srcObject;
    camera.srcObject = null;
    await new Promise((resolve) => setTimeout(resolve, 3200));
    camera.srcObject = picture;
    await camera.play();
  });
  await isRead;
});
