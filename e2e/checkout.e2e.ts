import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { places } from '../cloud/seed/places';
import { controls } from '../src/definition/controlIds';

import {
  addMilk,
  controlOf,
  customDataPath,
  dataPath,
  fromMenu,
  LOCAL_DATA,
  localData,
  openShopFor,
  PARCELS,
  placedOrders,
  see,
  shown,
  tap,
  tapQuickly,
  toConfirmation,
  until,
  type Entry,
} from './shopper';
import { livesAt, openCheckout, seeSums, toCheckout } from './toCheckout';

const { checkout, home } = controls;

const shop = openShopFor('each');

// ---------- sums

test('delivery is charged by distance, pickup is free', async () => {
  const page = await openCheckout(shop, 'ana');
  await seeSums(page, '$45.00', '$345.00');
  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Recoge en', 'Velmora Centro');
  await seeSums(page, '$0.00', '$300.00');
  assert.equal(shop.cloud.database.read(`${customDataPath('ana')}/recogerTienda`), true);
  await page.goBack();
  await tap(page, 'Recoge en Velmora Centro');
  await tap(page, 'Subtotal');
  await see(page, 'Resumen');
  assert.equal(await page.getByText('Tu dirección').count(), 0);
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  await page.goBack();
  await seeSums(page, '$0.00', '$300.00');

  // if saving the choice fails, the choice and the price stay as they were
  shop.cloud.faults.add({ path: `${customDataPath('ana')}/recogerTienda`, times: 1 });
  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  await see(page, 'Recoge en');
  await seeSums(page, '$0.00', '$300.00');

  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Entregar en');
  await seeSums(page, '$45.00', '$345.00');

  // a late response does not undo a newer choice
  let answered = 0;
  await page.route(/distancematrix/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1500));
    await route.continue();
    answered++;
  });
  await page.reload(); // clears the cached distance to the branch
  await toCheckout(page);
  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Recoge en', '$0.00');
  await until(() => answered === 2);
  await page.waitForTimeout(200);
  await seeSums(page, '$0.00', '$300.00');
});

/** Clicks a button as soon as its page is no longer covered, as a screen reader can. */
const pressOnReturn = (page: Page, text: string) =>
  shown(page, text).evaluate((button: HTMLElement) => {
    const layer = button.closest('[inert]')!;
    const press = () => !layer.hasAttribute('inert') && button.click();
    new MutationObserver(press).observe(layer, { attributeFilter: ['inert'] });
  });

test('a new address gets its own delivery cost, even if the shopper continues at once', async () => {
  const page = await openCheckout(shop, 'ana');
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Calle Casa 10');
  await see(page, 'Calle Rancho 10');
  await pressOnReturn(page, 'Continuar');
  await tap(page, 'Calle Rancho 10');
  await see(page, 'Confirma tu pedido', '$78.00', '$378.00');
});

test('an order to an address without a road cannot be placed', async () => {
  livesAt(shop, 'ana', 'Isla');
  const page = await openCheckout(shop, 'ana');
  await see(page, 'No pudimos calcular el envío a tu dirección');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido', 'Por calcular');
  await tap(page, 'Confirmar');
  await see(page, 'Ok');
  assert.equal(await page.getByText('Debes agregar una dirección').count(), 0);
  assert.deepEqual(placedOrders(shop), []);
});

// ---------- the order

const MEXICO = { timezoneId: 'America/Mexico_City' };
const pushes = () =>
  shop.cloud.log.entries
    .filter(({ service }) => service === 'push')
    .flatMap(({ receivers }) => receivers as string[])
    .sort();
const cardRequests = () =>
  shop.cloud.log.entries.filter(({ service }) => service === 'conekta').map(({ path }) => path);

test('a cash order contains all data that the store needs', async () => {
  const address = { direccionNotas: 'Timbre 3', direccionReferencias: 'Frente al parque' };
  for (const [key, text] of Object.entries(address)) {
    shop.cloud.database.set(`${customDataPath('ana')}/${key}`, text);
  }
  const page = await openCheckout(shop, 'ana', MEXICO);
  const ten = new Date('2027-03-09T10:00:00-06:00');
  await page.clock.setFixedTime(ten);
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await page.getByPlaceholder('Ej. $500').fill('500');
  await page.getByPlaceholder('Ej. tocar el timbre').fill('Portón verde');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');

  const [[id, order] = ['', {}], ...others] = placedOrders(shop);
  assert.equal(others.length, 0);
  assert.match(id, /^[0-9a-f-]{36}$/);
  assert.match(String(order.Folio), new RegExp(`^${ten.getTime()}[1-9]\\d\\d$`));
  const { latitude, longitude } = places.Casa;
  assert.deepEqual(order, {
    'Cliente id': 'ana',
    'Cliente name': 'Ana López',
    'Cliente telefono': '55-1234 5678',
    Direccion: 'Calle Casa 10',
    ...address,
    latitude,
    longitude,
    Distancia: 1.2,
    Division: '7120',
    'Negocio id': '7120',
    sucursal: 'Velmora Centro',
    'Negocio nombre': 'Velmora Centro',
    'Negocio telefono': '+52 55 0000 7120',
    'Negocio direccion': 'Avenida Centro 1',
    'latitude negocio': '21.0',
    'longitude negocio': '-101.0',
    Subtotal: 300,
    Iva: '0',
    Envio: '45',
    Total: 345,
    Feria: '500',
    Notas: 'Portón verde',
    Pago: 'efectivo',
    'Payment intent': 'efectivo',
    Productos: PARCELS,
    Status: 'Solicitud',
    TarjetaClub: `${shop.cloud.url}/pictures/tarjeta-club.png`,
    'Time pedido': ten.getTime(),
    TimeSolicitud: ten.getTime(),
    Folio: order.Folio,
    INDEX_Estatus: '7120+Solicitud',
    status_timestamp: `Solicitud${ten.getTime()}`,
  });
  await until(() => pushes().length > 1);
  assert.deepEqual(pushes(), ['adm-centro', 'adm-root']);
  assert.deepEqual(cardRequests(), []);
  assert.equal((await localData(page)).CARRITO, undefined);

  // a new order does not start with the notes of the previous one
  await fromMenu('Inicio')(page);
  await see(page, 'Para tu mascota');
  await controlOf(page, home.cart).tap();
  await see(page, 'Tu carrito está vacío');
  await tap(page, 'Ir a comprar');
  await addMilk(page);
  await toConfirmation(page, '$80.00');
  for (const hint of ['Ej. $500', 'Ej. tocar el timbre']) {
    assert.equal(await page.getByPlaceholder(hint).last().inputValue(), '');
  }
});

test('a refused order keeps the cart, and a double tap on the next attempt places it once', async () => {
  const page = await openCheckout(shop, 'ana', MEXICO);
  await page.clock.setFixedTime(new Date('2027-03-09T19:30:00-06:00'));
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  shop.cloud.faults.add({ path: dataPath('Pedidos'), times: 1 });
  await tap(page, 'Confirmar');
  await see(page, 'Error ');
  await tap(page, 'Ok');
  assert.deepEqual([placedOrders(shop), (await localData(page)).CARRITO], [[], PARCELS]);
  const reports = shop.cloud.database.read(dataPath('ErroresAppCliente')) as Record<string, Entry>;
  assert.deepEqual(
    Object.values(reports).map(({ Error }) => Error),
    ['Error 601'],
  );

  await tapQuickly(page, 'Confirmar', 2);
  await see(page, 'Mis pedidos', 'Solicitud fuera del horario');
  assert.equal(placedOrders(shop).length, 1);
});

test('an order whose response was lost is not placed again after a restart', async () => {
  const page = await openCheckout(shop, 'ana');
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  // prevents the phone from storing the emptied cart, as if the app had closed before the response
  await page.evaluate((key) => {
    const setItem = Storage.prototype.setItem;
    Storage.prototype.setItem = function (name: string, value: string) {
      if (name !== key || JSON.parse(value).CARRITO) setItem.call(this, name, value);
    };
  }, LOCAL_DATA);
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  await page.reload();
  await see(page, 'Tu pedido anterior sí llegó a la tienda: lo ves en Mis pedidos');
  const [[id] = [''], ...others] = placedOrders(shop);
  assert.deepEqual([others, (await localData(page)).CARRITO], [[], undefined]);
  await until(() => pushes().length === 4);
  const told = shop.cloud.log.entries
    .filter(({ service }) => service === 'push')
    .map(({ notificationParams }) => (notificationParams as Entry).appProcessParams);
  assert.deepEqual(told, Array(4).fill({ PedidoID: id }));
});

test('a coupon is redeemed when the order is placed', async () => {
  const page = await openCheckout(shop, 'ana');
  const apply = async (code: string, answer: string) => {
    await page.getByPlaceholder('Cupón').fill(code);
    await tap(page, 'Aplicar');
    await see(page, answer);
  };
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await tap(page, 'Aplicar');
  await see(page, 'Ingresa un cupón');
  await apply('a/b', 'Este cupón no existe');
  await apply('USADO', 'Ya superaste el límite de canje de este cupón');
  await apply(' ENVIO 15 ', 'Cupón aplicado');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  const redeemed = dataPath('Cupones/ENVIO15/CuponesCanjeados/ana');
  await until(() => !!shop.cloud.database.read(redeemed));
  assert.deepEqual(shop.cloud.database.read(redeemed), {
    email: 'ana@velmora.test',
    nombre: 'Ana López',
    phone: '55-1234 5678',
    vecesCanjeadas: 1,
  });
  assert.equal(placedOrders(shop)[0]?.[1].Total, 345);
});
