import assert from 'node:assert/strict';
import { test } from 'node:test';

import { places } from '../cloud/seed/places';
import { controls } from '../src/definition/controlIds';

import { openPhone } from './phoneConnection';
import {
  controlOf,
  customDataPath,
  dataPath,
  fillCart,
  newOrders,
  openShopFor,
  PARCELS,
  see,
  signIn,
  tap,
  toConfirmation,
  until,
  type Entry,
} from './shopper';

const { home } = controls;

const shop = openShopFor('all');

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

test('a long cart is ordered with the current prices and stock', async () => {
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

  // the price rises after the page has shown its total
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
  assert.ok(routeRequests() <= 2, `${routeRequests()} requests for one route`);
  assert.deepEqual([order?.Subtotal, order?.Total], [400, 445]);
  assert.equal(Object.keys(order?.Productos as Entry).length, 29);
});

test('a change of address is saved completely or not at all', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'bruno');
  await see(page, 'Para tu mascota');
  const address = { nombre: 'Vecino', direccion: 'Calle Vecino 10', ...places.Vecino };
  shop.cloud.database.set(dataPath('Direcciones/bruno/Direcciones/vecino'), address);
  const place = customDataPath('bruno');
  const member = () => shop.cloud.database.read(place) as Entry;
  const before = member();

  await tap(page, 'Calle Lago 10');
  shop.cloud.faults.add({ path: `${place}/longitude`, times: 1 });
  await tap(page, 'Calle Vecino 10');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  assert.deepEqual(member(), before);

  // the app closes before it gets the response to the change of address
  await change({ database: 'one-way' });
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

test('a delivery cost that was calculated late is shown before the order is placed', async () => {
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
