import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import type { Page } from 'playwright-core';

import { places } from '../cloud/seed/places';
import { controls } from '../src/definition/controlIds';

import { openPhone } from './line';
import {
  controlOf,
  dataPath,
  fillCart,
  memberPath,
  openShop,
  see,
  signIn,
  tap,
  until,
  zoneAt,
  type Shop,
} from './shopper';

const { home } = controls;

let shop: Shop;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

type Entry = Record<string, unknown>;
const orders = () => shop.cloud.database.read(dataPath('Pedidos')) as Record<string, Entry>;
/** The orders that come while the steps run. */
async function newOrders(steps: () => Promise<unknown>) {
  const before = orders();
  await steps();
  return Object.entries(orders()).flatMap(([id, order]) => (id in before ? [] : [order]));
}

const line = (code: string, Total: number, Cantidad = 1) => ({
  Codigo: code,
  Nombre: `PRODUCTO ${code}`,
  Unidad: 'PZ',
  CantidadGRPZ: Cantidad,
  Cantidad,
  Total,
});
const stock = (code: string, PRECIO_7120: number, EXISTENCIA_7120: number) =>
  shop.cloud.database.set(dataPath(`Productos/${code}`), {
    CODIGO: code,
    UNIDAD: 'PZ',
    PRECIO_7120,
    EXISTENCIA_7120,
  });

const routeRequests = () =>
  shop.cloud.log.entries.filter(({ path }) => String(path).includes('distancematrix')).length;

const openCart = (page: Page) => controlOf(page, home.cart).tap();
const toConfirmation = async (page: Page, total: string) => {
  await openCart(page);
  await see(page, 'Mi carrito', total);
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido', total);
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido', total);
};

test('a long cart is ordered at the prices and from the stock of today', async () => {
  const codes = Array.from({ length: 30 }, (_, index) => `P${index + 10}`);
  for (const code of codes) stock(code, 10, 5);
  stock('P38', 10, 0);
  stock('P39', 100, 5);
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  const lines = codes.map((code) => [code, line(code, code === 'P39' ? 40 : 10)]);
  await fillCart(page, Object.fromEntries(lines));

  await change({ databaseDelay: 300 });
  await openCart(page);
  await see(page, 'Tu carrito cambió', 'Agotado: PRODUCTO P38');
  await tap(page, 'Ok');
  await see(page, '$380.00', '$425.00');
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido', '$425.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido', '$425.00');

  // dearer since the page showed its total
  stock('P39', 120, 5);
  const [order, ...others] = await newOrders(async () => {
    await tap(page, 'Confirmar');
    await see(page, 'Tu carrito cambió. Revisa el nuevo total.');
    await tap(page, 'Ok');
    await see(page, '$445.00');
    await tap(page, 'Confirmar');
    await see(page, 'Mis pedidos');
  });
  assert.equal(others.length, 0);
  assert.ok(routeRequests() <= 2, `${routeRequests()} questions for one route`);
  assert.deepEqual([order?.Subtotal, order?.Total], [400, 445]);
  assert.equal(Object.keys(order?.Productos as Entry).length, 29);
});

test('an address is changed as a whole, or not at all', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'bruno');
  await see(page, 'Para tu mascota');
  const address = { nombre: 'Vecino', direccion: 'Calle Vecino 10', ...places.Vecino };
  shop.cloud.database.set(dataPath('Direcciones/bruno/Direcciones/vecino'), address);
  const place = `${memberPath('bruno')}/customData`;
  const member = () => shop.cloud.database.read(place) as Entry;
  const before = member();

  await tap(page, 'Calle Lago 10');
  shop.cloud.faults.order({ path: `${place}/longitude`, times: 1 });
  await tap(page, 'Calle Vecino 10');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  assert.deepEqual(member(), before);

  // the app ends before it hears that the change has arrived
  await change({ database: 'deaf' });
  await tap(page, 'Calle Vecino 10');
  await until(() => member().direccion === 'Calle Vecino 10');
  await change('good');
  await page.reload();
  await see(page, 'Calle Vecino 10', 'Velmora Centro');
  const { sucursal, 'sucursal nombre': name, latitude, longitude } = member();
  assert.deepEqual(
    { sucursal, name, latitude, longitude },
    { sucursal: '7120', name: 'Velmora Centro', ...places.Vecino },
  );
});

// ---------- the line is cut while an order is placed

const charges = () =>
  shop.cloud.log.entries.filter(
    ({ service, path, status }) =>
      service === 'conekta' && /charges$/.test(String(path)) && status === 200,
  );

/** What is cut: requests to the card service by their address, or the write of the order. */
const CUTS = [/customers/, /orders$/, /charges$/, 'write'] as const;

test('wherever the line is cut, one order and one charge come of it, as the page said', async () => {
  for (const [key, value] of Object.entries({ direccion: 'Calle Vecino 10', ...places.Vecino })) {
    shop.cloud.database.set(`${memberPath('beto')}/customData/${key}`, value);
  }
  const { page, change } = await openPhone(shop, { timezoneId: zoneAt(12) });
  await signIn(page, 'beto');
  await see(page, 'Para tu mascota');
  const parcels = { a: line('750000000111', 300, 2) };

  const confirmCut = async (cut: (typeof CUTS)[number], isHeard: boolean) => {
    if (cut !== 'write') {
      await change({ only: cut, requests: isHeard ? 'deaf' : 'none' });
      await tap(page, 'Confirmar');
      // a charge that was heard is found by the next question
      await Promise.race([tap(page, 'Ok'), see(page, 'Mis pedidos')]);
      return change('good');
    }
    const charging = page.waitForRequest(/charges$/);
    const charged = page.waitForResponse(/charges$/);
    await tap(page, 'Confirmar');
    await charging;
    await change({ database: isHeard ? 'deaf' : 'silent' });
    await charged;
    await page.waitForTimeout(500);
    // the shopper gives up, and starts the app anew
    await change('good');
    await page.reload();
    await toConfirmation(page, '$310.00');
  };
  const confirmAgain = async () => {
    if (await page.getByText('Mis pedidos').isVisible()) return;
    await tap(page, 'Confirmar');
    await see(page, 'Mis pedidos');
  };

  for (const cut of CUTS) {
    for (const isHeard of [false, true]) {
      const paid = charges().length;
      const placed = await newOrders(async () => {
        await fillCart(page, parcels);
        await toConfirmation(page, '$310.00');
        await confirmCut(cut, isHeard);
        await confirmAgain();
      });
      const what = `${cut}, ${isHeard ? 'heard' : 'unheard'}`;
      assert.deepEqual([placed.length, charges().length - paid], [1, 1], what);
      const { Direccion, latitude, sucursal, Pago, Total } = placed[0]!;
      assert.deepEqual(
        [Direccion, latitude, sucursal, Pago, Total],
        ['Calle Vecino 10', places.Vecino.latitude, 'Velmora Centro', 'visa', 310],
        what,
      );
    }
  }
});
