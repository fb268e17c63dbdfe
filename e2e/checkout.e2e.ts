import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { BrowserContextOptions, Page } from 'playwright-core';

import { places, type PlaceName } from '../cloud/seed/places';
import { controls } from '../src/definition/controlIds';
import { processes } from '../src/definition/processes';
import { buildSettings } from '../src/shell/buildSettings';

import {
  controlOf,
  dataPath,
  fillCart,
  leave,
  LOCAL_DATA,
  localData,
  memberPath,
  openHome,
  openShopFor,
  PARCELS,
  see,
  shown,
  tap,
  tapQuickly,
  until,
} from './shopper';

const { checkout, home } = controls;

const shop = openShopFor('each');

async function openCheckout(member: string, options: BrowserContextOptions = {}) {
  const page = await openHome(shop, member, options);
  await fillCart(page, PARCELS);
  await toCheckout(page);
  return page;
}
async function toCheckout(page: Page) {
  await see(page, 'Para tu mascota');
  await controlOf(page, home.cart).tap();
  await see(page, 'DESPENSA BASICA');
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido');
}

const memberData = (member: string) => `${memberPath(member)}/customData`;
const livesAt = (member: string, name: PlaceName) => {
  for (const [key, value] of Object.entries(places[name])) {
    shop.cloud.database.set(`${memberData(member)}/${key}`, value);
  }
};
/** After a return the sums of before show for a moment. */
const seeSums = async (page: Page, shipping: string, total: string) => {
  await see(page, total);
  await controlOf(page, checkout.shipping).getByText(shipping, { exact: true }).waitFor();
};

type Entry = Record<string, unknown>;
const newOrders = () => {
  const orders = (shop.cloud.database.read(dataPath('Pedidos')) ?? {}) as Record<string, Entry>;
  return Object.entries(orders).filter(([id]) => !id.startsWith('demo-'));
};

// ---------- sums

test('delivery costs by distance, pickup costs nothing', async () => {
  const page = await openCheckout('ana');
  await seeSums(page, '$45.00', '$345.00');
  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Recoge en', 'Velmora Centro');
  await seeSums(page, '$0.00', '$300.00');
  assert.equal(shop.cloud.database.read(`${memberData('ana')}/recogerTienda`), true);

  // a refused change leaves the choice, and the price, as they were
  shop.cloud.faults.order({ path: `${memberData('ana')}/recogerTienda`, times: 1 });
  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  await see(page, 'Recoge en');
  await seeSums(page, '$0.00', '$300.00');

  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Entregar en');
  await seeSums(page, '$45.00', '$345.00');

  // an answer that comes late does not undo a newer choice
  let answered = 0;
  await page.route(/distancematrix/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1500));
    await route.continue();
    answered++;
  });
  await page.reload(); // a route that is known is not asked for again
  await toCheckout(page);
  await controlOf(page, checkout.pickup).tap();
  await see(page, 'Recoge en', '$0.00');
  await until(() => answered === 2);
  await page.waitForTimeout(200);
  await seeSums(page, '$0.00', '$300.00');
});

test('a place without a road gets no order', async () => {
  livesAt('ana', 'Isla');
  const page = await openCheckout('ana');
  await see(page, 'No pudimos calcular el envío a tu dirección');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido', 'Por calcular');
  await tap(page, 'Confirmar');
  await see(page, 'Ok');
  assert.equal(await page.getByText('Debes agregar una dirección').count(), 0);
  assert.deepEqual(newOrders(), []);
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

test('an order in cash holds all that the store needs', async () => {
  const page = await openCheckout('ana', MEXICO);
  const ten = new Date('2027-03-09T10:00:00-06:00');
  await page.clock.setFixedTime(ten);
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await page.getByPlaceholder('Ej. $500').fill('500');
  await page.getByPlaceholder('Ej. tocar el timbre').fill('Portón verde');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');

  const [[id, order] = ['', {}], ...others] = newOrders();
  assert.equal(others.length, 0);
  assert.match(id, /^[0-9a-f-]{36}$/);
  assert.match(String(order.Folio), new RegExp(`^${ten.getTime()}[1-9]\\d\\d$`));
  const { latitude, longitude } = places.Casa;
  assert.deepEqual(order, {
    'Cliente id': 'ana',
    'Cliente name': 'Ana López',
    'Cliente telefono': '55-1234 5678',
    Direccion: 'Calle Casa 10',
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

  // the next order begins without the words of this one
  await page.reload();
  await see(page, 'Para tu mascota');
  await controlOf(page, home.cart).tap();
  await see(page, 'Tu carrito está vacío');
});

test('a refused order is told, kept, and placed once by two quick presses', async () => {
  const page = await openCheckout('ana', MEXICO);
  await page.clock.setFixedTime(new Date('2027-03-09T19:30:00-06:00'));
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  shop.cloud.faults.order({ path: dataPath('Pedidos'), times: 1 });
  await tap(page, 'Confirmar');
  await see(page, 'Error ');
  await tap(page, 'Ok');
  assert.deepEqual([newOrders(), (await localData(page)).CARRITO], [[], PARCELS]);
  const reports = shop.cloud.database.read(dataPath('ErroresAppCliente')) as Record<string, Entry>;
  assert.deepEqual(
    Object.values(reports).map(({ Error }) => Error),
    ['Error 601'],
  );

  await tapQuickly(page, 'Confirmar', 2);
  await see(page, 'Mis pedidos', 'Solicitud fuera del horario');
  assert.equal(newOrders().length, 1);
});

test('an order that arrived unheard is not placed again', async () => {
  const page = await openCheckout('ana');
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  // the answer gets lost, and the shopper starts the app anew
  await page.evaluate((key) => {
    const setItem = Storage.prototype.setItem;
    Storage.prototype.setItem = function (name: string, value: string) {
      if (name !== key || JSON.parse(value).CARRITO) setItem.call(this, name, value);
    };
  }, LOCAL_DATA);
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  await page.reload();
  await toCheckout(page);
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  const [[id] = [''], ...others] = newOrders();
  assert.deepEqual([others, (await localData(page)).CARRITO], [[], undefined]);
  await until(() => pushes().length === 4);
  const told = shop.cloud.log.entries
    .filter(({ service }) => service === 'push')
    .map(({ notificationParams }) => (notificationParams as Entry).appProcessParams);
  assert.deepEqual(told, Array(4).fill({ PedidoID: id }));
});

// ---------- cards

const conekta = async (path: string) => {
  const answer = await fetch(`${shop.cloud.url}/conekta-api/${path}`);
  return (await answer.json()) as Entry;
};
/** What the card service was asked to take, in centavos. */
const charges = () =>
  shop.cloud.log.entries
    .filter(({ service, path }) => service === 'conekta' && String(path).endsWith('/charges'))
    .map(({ body, status }) => [(body as Entry).amount, status]);

const register = async (page: Page, number: string, expiry = '12/40') => {
  await tap(page, 'Agregar tarjeta');
  await page.getByPlaceholder('Como en la tarjeta').fill('Ana "Nena" Ruiz');
  await page.getByPlaceholder('0000 0000 0000 0000').fill(number);
  await page.getByPlaceholder('MM/AA').fill(expiry);
  await page.getByPlaceholder('123').fill('123');
  await tap(page, 'Guardar tarjeta');
};

test('a new card pays, and one that is refused orders nothing', async () => {
  const page = await openCheckout('ana');
  await tap(page, 'Método de pago');
  await see(page, 'Aún no tienes tarjetas guardadas.');
  await register(page, '4242 4242 4242 4242', '12/20');
  await see(page, 'No se pudo tokenizar la tarjeta');
  await tap(page, 'Ok');
  await page.getByPlaceholder('MM/AA').fill('12/40');
  await tap(page, 'Guardar tarjeta');
  await see(page, 'Método de pago actualizado', '**** **** **** **** 4242', 'Ana "Nena" Ruiz');
  const { brand, last4 } = shop.cloud.database.read(memberData('ana')) as Entry;
  assert.deepEqual([brand, last4], ['visa', '4242']);

  await register(page, '4000000000000002');
  await see(page, '**** **** **** **** 0002');
  await page.goBack();
  await see(page, '**** **** **** 0002');
  await seeSums(page, '$45.00', '$345.00');
  await tap(page, 'Continuar');
  for (const reportFails of [false, true]) {
    if (reportFails) shop.cloud.faults.order({ path: dataPath('ErroresAppCliente') });
    await tap(page, 'Confirmar');
    await see(page, 'Error, no se pudo crear el cargo de tu compra');
    await tap(page, 'Ok');
  }
  assert.deepEqual([newOrders(), (await localData(page)).CARRITO], [[], PARCELS]);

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
  assert.deepEqual(charges(), [
    [34500, 402],
    [34500, 402],
    [34500, 200],
  ]);
  assert.equal(newOrders().length, 1);
});

test('a member without address and phone pays by card', async () => {
  const page = await openCheckout('beto');
  await see(page, 'Debes agregar una dirección', 'Agregar una direccion', '**** **** **** 4242');
  await tap(page, 'Continuar');
  await tap(page, 'Confirmar');
  await tap(page, 'Agregar');
  await see(page, 'Agregar dirección');
  assert.deepEqual([charges(), newOrders()], [[], []]);

  livesAt('beto', 'Vecino');
  await page.reload();
  await toCheckout(page);
  await seeSums(page, '$10.00', '$310.00');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');

  // paid, but not written: the money is taken once, in cash neither
  shop.cloud.faults.order({ path: dataPath('Pedidos'), times: 1 });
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
  assert.deepEqual(charges(), [[31000, 200]]);
  const [[, order] = ['', {} as Entry]] = newOrders();
  assert.deepEqual([order.Pago, order['Payment intent'], order.Total], ['visa', 'visa', 310]);
  const phone = `+${buildSettings.storePhone}`;
  assert.equal(shop.cloud.database.read(`${memberPath('beto')}/phone`), phone);
  assert.equal((await conekta('customers/cus_beto')).phone, phone);
});

test('a coupon counts once it has ordered', async () => {
  const page = await openCheckout('ana');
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
  assert.equal(newOrders()[0]?.[1].Total, 345);
});

/** Until the returned function is called, the cloud does what it is asked, and no answer arrives. */
const loseAnswers = async (page: Page, address: RegExp, asked = '') => {
  await page.context().route(address, async (route) => {
    if (!(route.request().postData() ?? '').includes(asked)) return route.continue();
    await route.fetch();
    return route.abort('connectionreset');
  });
  return () => page.context().unroute(address);
};

test('a card is added once and deleted once, also when the answer was lost', async () => {
  const page = await openCheckout('beto');
  const savedCards = async () => {
    const { payment_sources } = await conekta('customers/cus_beto');
    return ((payment_sources as Entry).data as Entry[]).map(({ last4 }) => last4);
  };
  await tap(page, 'Método de pago');
  await see(page, '**** **** **** **** 4242');
  let findAnswers = await loseAnswers(page, /executeAppProcess/, processes.registerCard.id);
  await register(page, '5555 5555 5555 4444');
  await see(page, 'Error al crear la tarjeta');
  await tap(page, 'Ok');
  await leave(page, 'Error al crear la tarjeta');
  await findAnswers();
  // nor can the cards be looked through for it
  findAnswers = await loseAnswers(page, /executeAppProcess/);
  await tap(page, 'Guardar tarjeta');
  await see(page, 'Error al crear la tarjeta');
  await tap(page, 'Ok');
  await findAnswers();
  await tap(page, 'Guardar tarjeta');
  await see(page, 'Método de pago actualizado', '**** **** **** **** 4444');
  assert.deepEqual(await savedCards(), ['4242', '4444']);

  findAnswers = await loseAnswers(page, /payment_sources/);
  const remove = page.locator(`[data-control-id$="${controls.cards.remove}"] > *`).first();
  await remove.tap();
  await see(page, 'Error al eliminar la tarjeta', 'Revisa tu conexión a internet');
  await tap(page, 'Ok');
  assert.deepEqual(await savedCards(), ['4444']);
  await findAnswers();
  await remove.tap();
  await shown(page, '**** **** **** **** 4242').waitFor({ state: 'detached' });
  await see(page, '**** **** **** **** 4444');

  // a renewed card has the number of the one before, which the page could not list
  await page.goBack();
  findAnswers = await loseAnswers(page, /executeAppProcess/);
  await tap(page, 'Método de pago');
  await see(page, 'No se pudieron listar las tarjetas');
  await tap(page, 'Ok');
  await findAnswers();
  await register(page, '5555 5555 5555 4444', '11/41');
  await see(page, 'Método de pago actualizado');
  assert.deepEqual(await savedCards(), ['4444', '4444']);
});

test('a default card that cannot be deleted stays, and cash pays', async () => {
  const page = await openCheckout('beto');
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

test('the default card goes, and cash takes its place', async () => {
  livesAt('beto', 'Vecino');
  const page = await openCheckout('beto');
  await seeSums(page, '$10.00', '$310.00');
  await tap(page, 'Método de pago');
  await see(page, '**** **** **** **** 4242', 'Beto Ruiz');
  await controlOf(page, controls.cards.remove).tap();
  await see(page, 'efectivo', '$310.00');
  const { payment_sources } = await conekta('customers/cus_beto');
  assert.deepEqual((payment_sources as Entry).data, []);
  const {
    brand,
    last4,
    'pago default': method,
  } = shop.cloud.database.read(memberData('beto')) as Entry;
  assert.deepEqual([brand, method, last4], ['efectivo', 'efectivo', undefined]);
  // the page opened in place of all others, and still leads on
  await controlOf(page, checkout.pickup).waitFor();
  await page.getByText('\ue5c4').last().tap();
  await see(page, 'Para tu mascota');
});

test('cards belong to the member, whichever phone she takes', async () => {
  const other = await openCheckout('ana');
  const page = await openCheckout('ana');
  await tap(page, 'Método de pago');
  await register(page, '4242 4242 4242 4242');
  await see(page, '**** **** **** **** 4242');
  await tap(other, 'Método de pago');
  await see(other, '**** **** **** **** 4242');
  await other.context().close();

  const member = () => shop.cloud.database.read(memberData('ana')) as Entry;
  const { conektaID, 'pago default': first } = member();

  // chosen from an old list
  await register(page, '5555 5555 5555 4444');
  await see(page, '**** **** **** **** 4444');
  const sources = `${shop.cloud.url}/conekta-api/customers/${conektaID}/payment_sources`;
  await fetch(`${sources}/${member()['pago default']}`, { method: 'DELETE' });
  await tap(page, '**** **** **** **** 4444');
  await see(page, 'Esta tarjeta ya no está guardada', 'efectivo');
  await tap(page, 'Ok');
  await shown(page, '**** **** **** **** 4444').waitFor({ state: 'detached' });
  assert.equal(member()['pago default'], 'efectivo');

  // deleted where nobody has heard that it pays now
  shop.cloud.database.set(`${memberData('ana')}/pago default`, String(first));
  await controlOf(page, controls.cards.remove).tap();
  await seeSums(page, '$45.00', '$345.00');
  assert.equal(member()['pago default'], 'efectivo');
});
