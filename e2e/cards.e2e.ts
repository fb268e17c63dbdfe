import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page, Route } from 'playwright-core';

import { controls } from '../src/definition/controlIds';
import { processes } from '../src/definition/processes';
import { buildSettings } from '../src/shell/buildSettings';

import {
  controlOf,
  customDataPath,
  dataPath,
  leave,
  localData,
  memberPath,
  openShopFor,
  PARCELS,
  placedOrders,
  see,
  shown,
  tap,
  until,
  type Entry,
} from './shopper';
import { chargesOf, livesAt, openCheckout, seeSums, toCheckout } from './toCheckout';

const { checkout } = controls;

const shop = openShopFor('each');

const conekta = async (path: string) => {
  const answer = await fetch(`${shop.cloud.url}/conekta-api/${path}`);
  return (await answer.json()) as Entry;
};

const register = async (page: Page, number: string, expiry = '12/40') => {
  await tap(page, 'Agregar tarjeta');
  await page.getByLabel('Nombre del titular').fill('Ana "Nena" Ruiz');
  await page.getByLabel('Número de tarjeta').fill(number);
  await page.getByLabel('Vencimiento').fill(expiry);
  await page.getByLabel('CVV').fill('123');
  await tap(page, 'Guardar tarjeta');
};

test('a new card can pay, and a refused card places no order', async () => {
  const page = await openCheckout(shop, 'ana');
  await tap(page, 'Método de pago');
  await see(page, 'Aún no tienes tarjetas guardadas.');
  await register(page, '4242 4242 4242 4242', '12/20');
  await see(page, 'No se pudo tokenizar la tarjeta');
  await tap(page, 'Ok');
  await page.getByLabel('Vencimiento').fill('12/40');
  await tap(page, 'Guardar tarjeta');
  await see(page, 'Método de pago actualizado', '**** **** **** **** 4242', 'Ana "Nena" Ruiz');
  const { brand, last4 } = shop.cloud.database.read(customDataPath('ana')) as Entry;
  assert.deepEqual([brand, last4], ['visa', '4242']);

  const payWith = async (number: string) => {
    await register(page, number);
    await see(page, `**** **** **** **** ${number.slice(-4)}`);
    await page.goBack();
    await see(page, `**** **** **** ${number.slice(-4)}`);
    await seeSums(page, '$45.00', '$345.00');
    await tap(page, 'Continuar');
  };
  await payWith('4000000000003220');
  await tap(page, 'Confirmar');
  await see(
    page,
    'Tu banco pide que confirmes este pago y aquí no se puede. Elige otra forma de pago.',
  );
  await tap(page, 'Ok');
  await page.goBack();
  await tap(page, 'Método de pago');

  await payWith('4000000000000002');
  for (const reportFails of [false, true]) {
    if (reportFails) shop.cloud.faults.add({ path: dataPath('ErroresAppCliente') });
    await tap(page, 'Confirmar');
    await see(page, 'Error, no se pudo crear el cargo de tu compra');
    await tap(page, 'Ok');
  }
  assert.deepEqual([placedOrders(shop), (await localData(page)).CARRITO], [[], PARCELS]);

  await page.goBack();
  await tap(page, 'Método de pago');
  await tap(page, '**** **** **** **** 4242');
  await see(page, '**** **** **** 4242');
  await tap(page, 'Método de pago');
  await see(page, '**** **** **** **** 0002');
  await controlOf(page, controls.cards.remove).tap();
  await page.getByText('**** **** **** **** 0002').waitFor({ state: 'detached' });
  await see(page, '**** **** **** **** 4242');
  await page.goBack();
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  assert.deepEqual(chargesOf(shop), [
    [34500, 200], // the charge was created, but not paid
    [34500, 402],
    [34500, 402],
    [34500, 200],
  ]);
  assert.equal(placedOrders(shop).length, 1);
});

test('a member without address and phone can pay by card after adding an address', async () => {
  const page = await openCheckout(shop, 'beto');
  await see(page, 'Debes agregar una dirección', 'Agregar una direccion', '**** **** **** 4242');
  await tap(page, 'Continuar');
  await tap(page, 'Confirmar');
  await tap(page, 'Agregar');
  await see(page, 'Agregar dirección');
  assert.deepEqual([chargesOf(shop), placedOrders(shop)], [[], []]);

  livesAt(shop, 'beto', 'Vecino');
  await page.reload();
  await toCheckout(page);
  await seeSums(page, '$10.00', '$310.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');

  // saving the order fails after the payment: a retry must not take money again, not even in cash
  shop.cloud.faults.add({ path: dataPath('Pedidos'), times: 1 });
  await tap(page, 'Confirmar');
  await see(page, 'Error ');
  await page.reload();
  await toCheckout(page);
  await tap(page, 'Efectivo');
  await see(page, 'efectivo');
  await seeSums(page, '$10.00', '$310.00');
  await tap(page, 'Continuar');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  assert.deepEqual(chargesOf(shop), [[31000, 200]]);
  const [[, order] = ['', {} as Entry]] = placedOrders(shop);
  assert.deepEqual([order.Pago, order['Payment intent'], order.Total], ['visa', 'visa', 310]);
  const phone = `+${buildSettings.storePhone}`;
  assert.equal(shop.cloud.database.read(`${memberPath('beto')}/phone`), phone);
  assert.equal((await conekta('customers/cus_beto')).phone, phone);
});

test('a card is charged only once, even if the card service fails afterwards', async () => {
  livesAt(shop, 'beto', 'Vecino');
  const page = await openCheckout(shop, 'beto');
  await seeSums(page, '$10.00', '$310.00');
  await tap(page, 'Continuar');
  const failAfterCharge = async (route: Route) => {
    await route.fetch();
    shop.cloud.faults.add({ service: 'conekta', answer: 500 });
    await route.abort('connectionreset');
  };
  await page.context().route(/[/]charges$/, failAfterCharge, { times: 1 });
  for (let press = 0; press < 2; press++) {
    await tap(page, 'Confirmar');
    await see(page, 'No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces');
    await tap(page, 'Ok');
  }
  shop.cloud.faults.end();
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  assert.deepEqual([chargesOf(shop), placedOrders(shop).length], [[[31000, 200]], 1]);
});

/**
 * Simulates lost responses: the cloud handles the requests to `address`, but the phone only gets
 * errors. Begins with the first request whose body contains `first`. The returned function ends it.
 */
const loseAnswers = async (page: Page, address: RegExp, first = '') => {
  let isLost = false;
  await page.context().route(address, async (route) => {
    isLost ||= (route.request().postData() ?? '').includes(first);
    if (!isLost) return route.continue();
    await route.fetch();
    return route.abort('connectionreset');
  });
  return () => page.context().unroute(address);
};

test('a card is added once and deleted once, even if the response is lost', async () => {
  const page = await openCheckout(shop, 'ana');
  const savedCards = async () => {
    const { conektaID } = shop.cloud.database.read(customDataPath('ana')) as Entry;
    const { data } = await conekta(`customers/${conektaID}/payment_sources`);
    return (data as Entry[]).map(({ last4 }) => last4);
  };
  await tap(page, 'Método de pago');
  await see(page, 'Aún no tienes tarjetas guardadas.');
  let restoreAnswers = await loseAnswers(page, /executeAppProcess/, processes.registerCard.id);
  await register(page, '5555 5555 5555 4444');
  // the second attempt fails, too, because it cannot check whether the card was added
  for (let press = 0; press < 2; press++) {
    await see(page, 'Error al crear la tarjeta');
    await tap(page, 'Ok');
    await leave(page, 'Error al crear la tarjeta');
    if (press > 0) await restoreAnswers();
    await tap(page, 'Guardar tarjeta');
  }
  await see(page, 'Método de pago actualizado', '**** **** **** **** 4444');
  assert.deepEqual(await savedCards(), ['4444']);

  // the service adds the card, but reports an error
  const fault = { callbackKey: 'onError', returnData: 'Error al crear la tarjeta' };
  await page.context().route(/executeAppProcess/, async (route) => {
    if (!route.request().postData()?.includes(processes.registerCard.id)) return route.continue();
    await route.fetch();
    return route.fulfill({ json: { result: fault } });
  });
  await register(page, '4242 4242 4242 4242');
  await see(page, '**** **** **** **** 4242');
  await page.context().unroute(/executeAppProcess/);
  assert.deepEqual(await savedCards(), ['4444', '4242']);

  restoreAnswers = await loseAnswers(page, /payment_sources|executeAppProcess/);
  const remove = page.locator(`[data-control-id$="${controls.cards.remove}"] > *`).first();
  await remove.tap();
  await see(page, 'Error al eliminar la tarjeta', 'Revisa tu conexión a internet');
  await tap(page, 'Ok');
  await restoreAnswers();
  assert.deepEqual(await savedCards(), ['4242']);
  await remove.tap();
  await shown(page, '**** **** **** **** 4444').waitFor({ state: 'detached' });
  await see(page, '**** **** **** **** 4242');

  // a card with a new expiry date is added, even if the page could not list the old card
  await page.goBack();
  restoreAnswers = await loseAnswers(page, /executeAppProcess/);
  await tap(page, 'Método de pago');
  await see(page, 'No se pudieron listar las tarjetas');
  await tap(page, 'Ok');
  await restoreAnswers();
  await register(page, '4242 4242 4242 4242', '11/41');
  await until(async () => String(await savedCards()) === '4242,4242');
});

test('a member with many cards can pay with each of them until it is deleted', async () => {
  const sources = `${shop.cloud.url}/conekta-api/customers/cus_beto/payment_sources`;
  const ids: unknown[] = [];
  for (const last4 of ['0002', '0003', '0004', '0005', '0006', '0007']) {
    const card = Buffer.from(JSON.stringify({ brand: 'visa', last4, name: 'Beto' }));
    const body = JSON.stringify({ token_id: `tok_${card.toString('base64url')}` });
    ids.push(((await (await fetch(sources, { method: 'POST', body })).json()) as Entry).id);
  }
  livesAt(shop, 'beto', 'Vecino');
  const page = await openCheckout(shop, 'beto');
  const payWith = async (last4: string) => {
    await tap(page, 'Método de pago');
    await tap(page, `**** **** **** **** ${last4}`);
    await leave(page, 'Tus tarjetas');
    await see(page, `**** **** **** ${last4}`);
    await seeSums(page, '$10.00', '$310.00');
    await tap(page, 'Continuar');
    await see(page, 'Confirma tu pedido');
  };
  await payWith('0007');
  await fetch(`${sources}/${ids.at(-1)}`, { method: 'DELETE' });
  await tap(page, 'Confirmar');
  await see(page, 'Tu tarjeta ya no está guardada. Elige otra forma de pago.');
  await tap(page, 'Ok');
  await page.goBack();
  await payWith('0006');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  assert.deepEqual(chargesOf(shop), [[31000, 200]]);
});

test('if the default card cannot be deleted, it stays listed and cash becomes the default', async () => {
  const page = await openCheckout(shop, 'beto');
  await tap(page, 'Método de pago');
  await see(page, '**** **** **** **** 4242');
  await page
    .context()
    .route(/payment_sources/, (route) =>
      route.fulfill({ status: 422, json: { details: [{ message: 'Ahora no' }] } }),
    );
  await controlOf(page, controls.cards.remove).tap();
  await see(page, 'Error al eliminar la tarjeta', 'Ahora no');
  await tap(page, 'Ok');
  assert.equal(await controlOf(page, controls.cards.method).textContent(), 'efectivo');
  await see(page, '**** **** **** **** 4242');
});

test('deleting the default card makes cash the payment method', async () => {
  livesAt(shop, 'beto', 'Vecino');
  const page = await openCheckout(shop, 'beto');
  await seeSums(page, '$10.00', '$310.00');
  await tap(page, 'Método de pago');
  await see(page, '**** **** **** **** 4242', 'Beto Ruiz');
  await controlOf(page, controls.cards.remove).tap();
  await leave(page, 'Tus tarjetas'); // "efectivo" already shows before the card is deleted
  await see(page, 'efectivo', '$310.00');
  const { payment_sources } = await conekta('customers/cus_beto');
  assert.equal(payment_sources, undefined);
  const {
    brand,
    last4,
    'pago default': method,
  } = shop.cloud.database.read(customDataPath('beto')) as Entry;
  assert.deepEqual([brand, method, last4], ['efectivo', 'efectivo', undefined]);
  // the checkout page has replaced all other pages, but its back button still leads home
  await controlOf(page, checkout.pickup).waitFor();
  await page.getByText('\ue5c4').last().tap();
  await see(page, 'Para tu mascota');
});

test('a member’s cards are up to date on each of her phones', async () => {
  const other = await openCheckout(shop, 'ana');
  const page = await openCheckout(shop, 'ana');
  await tap(page, 'Método de pago');
  await register(page, '4242 4242 4242 4242');
  await see(page, '**** **** **** **** 4242');
  await tap(other, 'Método de pago');
  await see(other, '**** **** **** **** 4242');
  await other.context().close();

  const member = () => shop.cloud.database.read(customDataPath('ana')) as Entry;
  const { conektaID, 'pago default': first } = member();

  // the member chooses a card that another phone has just deleted
  await register(page, '5555 5555 5555 4444');
  await see(page, '**** **** **** **** 4444');
  const sources = `${shop.cloud.url}/conekta-api/customers/${conektaID}/payment_sources`;
  await fetch(`${sources}/${member()['pago default']}`, { method: 'DELETE' });
  await tap(page, '**** **** **** **** 4444');
  await see(page, 'Esta tarjeta ya no está guardada', 'efectivo');
  await tap(page, 'Ok');
  await shown(page, '**** **** **** **** 4444').waitFor({ state: 'detached' });
  assert.equal(member()['pago default'], 'efectivo');

  // the member deletes a card that another phone has just made the default
  shop.cloud.database.set(`${customDataPath('ana')}/pago default`, String(first));
  await controlOf(page, controls.cards.remove).tap();
  await until(() => member()['pago default'] === 'efectivo');
  await seeSums(page, '$45.00', '$345.00');
});
