import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { places } from '../cloud/seed/places';
import { controls } from '../src/definition/controlIds';

import { openPhone } from './line';
import {
  controlOf,
  dataPath,
  fillCart,
  fromMenu,
  leave,
  memberPath,
  newOrders,
  openShopFor,
  PARCELS,
  see,
  signIn,
  signInAgain,
  tap,
  tapQuickly,
  toConfirmation,
  until,
  zoneAt,
} from './shopper';

const { home } = controls;

const shop = openShopFor('all');

type Entry = Record<string, unknown>;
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
  await controlOf(page, home.cart).tap();
  const told = 'Agotado: PRODUCTO P38 Cambió el precio: PRODUCTO P39';
  await see(page, 'Tu carrito cambió', told);
  await tap(page, 'Ok');
  await see(page, '$380.00', '$425.00');
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido', '$425.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido', '$425.00');

  // dearer since the page showed its total
  stock('P39', 120, 5);
  const [order, ...others] = await newOrders(shop, async () => {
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

// ---------- ordering a second time

const charges = () =>
  shop.cloud.log.entries.filter(
    ({ service, path, status }) =>
      service === 'conekta' && /charges$/.test(String(path)) && status === 200,
  ).length;
const TOTALS = { ana: '$345.00', beto: '$310.00' };
/** Beto, who pays by card, lives around the corner. */
async function openConfirmation(member: keyof typeof TOTALS) {
  for (const [key, value] of Object.entries({ direccion: 'Calle Vecino 10', ...places.Vecino }))
    shop.cloud.database.set(`${memberPath('beto')}/customData/${key}`, value);
  const phone = await openPhone(shop, { timezoneId: zoneAt(12) });
  await signIn(phone.page, member);
  await see(phone.page, 'Para tu mascota');
  await fillCart(phone.page, PARCELS);
  await toConfirmation(phone.page, TOTALS[member]);
  return phone;
}

/** Gives the ids of the orders that have come since. */
function watchOrders() {
  const ids = () => Object.keys(shop.cloud.database.read(dataPath('Pedidos')) as Entry);
  const before = ids();
  return () => ids().filter((id) => !before.includes(id));
}

/** The card service keeps its answer back until the returned function is called. */
async function holdAnswers(page: Page, address: RegExp) {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  let isAsked = false;
  await page.route(address, async (route) => {
    isAsked = true;
    await released;
    await route.continue().catch(() => undefined);
  });
  return { release, isAsked: () => isAsked };
}

const openTab = async (page: Page) => {
  const other = await page.context().newPage();
  await other.goto(shop.cloud.url);
  await see(other, 'Para tu mascota');
  await toConfirmation(other, '$310.00');
  return other;
};

test('a second tab says that the order is on its way, and places none', async () => {
  const { page } = await openConfirmation('beto');
  const paid = charges();
  const placed = await newOrders(shop, async () => {
    const payment = await holdAnswers(page, /conekta-api/);
    await tap(page, 'Confirmar');
    await until(payment.isAsked);
    const other = await openTab(page);
    await tap(other, 'Confirmar');
    await see(other, 'Ya estamos enviando tu pedido');
    await tap(other, 'Ok');
    payment.release();
    await see(page, 'Mis pedidos');
    await tap(other, 'Confirmar');
    await see(other, 'Carrito vacio', 'Tu carrito está vacío');
  });
  assert.deepEqual([placed.length, charges() - paid], [1, 1]);
  await page.context().close();
});

test('two tabs that confirm at the same moment place one order', async () => {
  const { page } = await openConfirmation('beto');
  const other = await openTab(page);
  const paid = charges();
  const placed = await newOrders(shop, async () => {
    const told = [page, other].map(async (tab) => {
      await tapQuickly(tab, 'Confirmar', 1);
      return tab
        .getByText(/^(Ok|Mis pedidos)$/)
        .last()
        .innerText();
    });
    assert.deepEqual((await Promise.all(told)).sort(), ['Mis pedidos', 'Ok']);
  });
  assert.deepEqual([placed.length, charges() - paid], [1, 1]);
  await page.context().close();
});

test('nobody else gets an order whose member was signed out in another tab', async () => {
  const { page } = await openConfirmation('beto');
  const placed = await newOrders(shop, async () => {
    const payment = await holdAnswers(page, /charges$/);
    await tap(page, 'Confirmar');
    await until(payment.isAsked);
    const other = await page.context().newPage();
    await other.goto(shop.cloud.url);
    await fromMenu('Mi cuenta')(other);
    await tap(other, 'Cerrar sesión');
    await see(other, 'Hola de nuevo');
    await signInAgain(other, 'ana');
    await see(other, 'Para tu mascota');
    payment.release();
    await see(page, 'Tu pedido no se hizo: tu sesión se cerró en otra ventana');
  });
  assert.equal(placed.length, 0);
  await page.context().close();
});

test('a tab that was closed in the middle of an order keeps no other from it', async () => {
  const { page } = await openConfirmation('beto');
  const other = await openTab(page);
  const paid = charges();
  const placed = await newOrders(shop, async () => {
    await page.route(/charges$/, (route) => route.fetch()); // its answer never comes
    await tap(page, 'Confirmar');
    await until(() => charges() > paid);
    await page.close();
    await tap(other, 'Confirmar');
    await see(other, 'Mis pedidos');
  });
  assert.deepEqual([placed.length, charges() - paid], [1, 1]);
  await other.context().close();
});

test('the same things are ordered again in the evening, though the first order went unheard', async () => {
  const { page } = await openConfirmation('ana');
  const added = watchOrders();
  shop.cloud.faults.order({ path: dataPath('Pedidos'), answer: 'silence', times: 1 });
  await tap(page, 'Confirmar');
  await until(() => added().length === 1);
  await page.reload();
  const place = dataPath(`Pedidos/${added()[0]}`);
  shop.cloud.database.set(`${place}/Time pedido`, Date.now() - 5 * 3_600_000);
  shop.cloud.database.set(`${place}/Status`, 'Concluido');

  await see(page, 'Para tu mascota');
  await toConfirmation(page, '$345.00');
  await tap(page, 'Confirmar');
  await see(page, 'Ok');
  await page.getByText(/^Tu pedido anterior sí llegó a la tienda/).waitFor();
  await tap(page, 'Ok');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  // the pages beneath still stand while this one comes in
  await page.goBack();
  await leave(page, 'Confirma tu pedido');
  await see(page, 'Mis pedidos', 'Nuevo');
  assert.equal(added().length, 2);
  await page.context().close();
});

test('an order that the store has begun when it is sent again is no failure', async () => {
  const { page, change } = await openConfirmation('ana');
  const added = watchOrders();
  shop.cloud.faults.order({ path: dataPath('Pedidos'), answer: 'silence', times: 1 });
  await tap(page, 'Confirmar');
  await until(() => added().length === 1);
  shop.cloud.database.set(dataPath(`Pedidos/${added()[0]}/Status`), 'En proceso');
  await change('none');
  await change('good');
  await see(page, 'Mis pedidos', 'Recibimos tu pedido');
  assert.equal(added().length, 1);
  assert.ok(shop.cloud.log.entries.some(({ refused }) => refused));
  await page.context().close();
});

test('a charge that comes late is shown before it is ordered', async () => {
  const { page } = await openPhone(shop);
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  await fillCart(page, PARCELS);
  await page.context().route(/distancematrix/, (route) => route.abort());
  await toConfirmation(page, '$300.00');
  await see(page, 'Por calcular');
  await tap(page, 'Confirmar');
  await see(page, 'No pudimos calcular el envío a tu dirección');
  await tap(page, 'Ok');
  await page.context().unroute(/distancematrix/);
  await tap(page, 'Confirmar');
  await see(page, 'Ya calculamos tu envío', '$345.00');
  await tap(page, 'Ok');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  await page.context().close();
});
