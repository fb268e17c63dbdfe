import assert from 'node:assert/strict';
import { cp, mkdtemp, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { WEB_FOLDER } from './build';
import {
  controlOf,
  fillCart,
  newOrders,
  openHome,
  openShop,
  openShopFor,
  PARCELS,
  see,
  tap,
  toConfirmation,
  zoneAt,
} from './shopper';

let folder: string;
/** A shop whose exported app can be replaced during the tests. */
const shop = openShopFor('all', async () => {
  folder = await mkdtemp(path.join(tmpdir(), 'host-'));
  // leaves out the compressed scripts, because `release` does not update them
  const isNeeded = (name: string) => !name.endsWith('.js.br');
  await cp(WEB_FOLDER, folder, { recursive: true, filter: isNeeded });
  return openShop([], folder);
});
after(() => rm(folder, { recursive: true }));

let current = 'web';
/** Replaces the current release by another one: the same code under other paths. */
async function release(next: string) {
  const scripts = path.join(folder, '_expo/static/js');
  const names = await readdir(path.join(scripts, current));
  const files = names.map((name) => path.join(scripts, current, name));
  for (const file of [path.join(folder, 'index.html'), ...files]) {
    const text = await readFile(file, 'utf8');
    await writeFile(file, text.replaceAll(`static/js/${current}/`, `static/js/${next}/`));
  }
  await rename(path.join(scripts, current), path.join(scripts, next));
  current = next;
}

/** Delays files until this event, except those that the first page needs. */
async function delayLateFiles(page: Page, event: Promise<void>) {
  const firstPage = await readFile(path.join(folder, 'index.html'), 'utf8');
  await page.route(/_expo/, async (route) => {
    if (!firstPage.includes(new URL(route.request().url()).pathname)) await event;
    await route.continue();
  });
}

const search = async (page: Page) => {
  await tap(page, 'Buscar productos');
  await page.getByPlaceholder('Buscar productos').fill('leche');
  await page.keyboard.press('Enter');
};

test('a search whose files a new release has removed restarts the app and keeps the cart', async () => {
  const page = await openHome(shop, 'ana');
  let replaced = () => {};
  await delayLateFiles(page, new Promise((resolve) => (replaced = resolve)));
  await fillCart(page, PARCELS);
  await search(page);
  await release('second');
  replaced();
  await see(page, 'Actualizamos la tienda. Tu carrito sigue aquí.', 'Para tu mascota');
  await search(page);
  await see(page, '13 de 13 resultado(s)');
  await page.goBack();
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Mi carrito', '$300.00');
});

test('an order can still be placed after a new release, because its files are already loaded', async () => {
  const page = await openHome(shop, 'ana', { timezoneId: zoneAt(12) });
  await fillCart(page, PARCELS);
  // waits until the lazy chunks have loaded: no script has arrived for two seconds
  await page.waitForFunction(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = files.filter(({ name }) => name.endsWith('.js'));
    const last = Math.max(...scripts.map(({ responseEnd }) => responseEnd));
    const haveBegun = scripts.some(({ name }) => name.includes('lazyCode'));
    return haveBegun && performance.now() > last + 2000;
  });
  await release('third');
  const orders = await newOrders(shop, async () => {
    await toConfirmation(page, '$345.00');
    await tap(page, 'Confirmar');
    await see(page, 'Mis pedidos');
  });
  assert.deepEqual(
    orders.map(({ Total }) => Total),
    [345],
  );
});

test('a page whose files are not on the host yet starts as soon as they are', async () => {
  const scripts = path.join(folder, '_expo/static/js', current);
  await rename(scripts, `${scripts}-later`);
  const page = await shop.phone();
  await page.waitForLoadState();
  await rename(`${scripts}-later`, scripts);
  await see(page, 'Crear cuenta');
});
