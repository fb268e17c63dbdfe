import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page, Route } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { openPhone } from './phoneConnection';
import {
  addMilk,
  controlOf,
  dataPath,
  fillCart,
  fromMenu,
  leave,
  localData,
  newOrders,
  openShopFor,
  PARCELS,
  see,
  signIn,
  signInAgain,
  storedAt,
  tap,
  tapQuickly,
  toConfirmation,
  until,
  watchOrders,
  zoneAt,
} from './shopper';
import { livesAt, timesPaid } from './toCheckout';

const shop = openShopFor('all');

const TOTALS = { ana: '$345.00', beto: '$310.00' };
/** Opens the confirmation page of an order. Beto pays by card and lives close to the branch. */
async function openConfirmation(member: keyof typeof TOTALS) {
  livesAt(shop, 'beto', 'Vecino');
  const phone = await openPhone(shop, { timezoneId: zoneAt(12) });
  await signIn(phone.page, member);
  await see(phone.page, 'Para tu mascota');
  await fillCart(phone.page, PARCELS);
  await toConfirmation(phone.page, TOTALS[member]);
  return phone;
}

/** Holds back all requests to this address until `release` is called. */
async function holdRequests(page: Page, address: RegExp) {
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

test('while one tab places an order, a second tab says so and places none', async () => {
  const { page } = await openConfirmation('beto');
  const paid = timesPaid(shop);
  const placed = await newOrders(shop, async () => {
    const payment = await holdRequests(page, /conekta-api/);
    await tap(page, 'Confirmar');
    await until(payment.isAsked);
    // the loader covers the page, so that the order cannot change
    await page.getByLabel('Cargando', { exact: true }).waitFor();
    const other = await openTab(page);
    await tap(other, 'Confirmar');
    await see(other, 'Ya estamos enviando tu pedido');
    await tap(other, 'Ok');
    payment.release();
    await see(page, 'Mis pedidos');
    await tap(other, 'Confirmar');
    await see(other, 'Carrito vacio', 'Tu carrito está vacío');
  });
  assert.deepEqual([placed.length, timesPaid(shop) - paid], [1, 1]);
  await page.context().close();
});

test('orders are placed and paid once, even if another tab changes the cart meanwhile', async () => {
  livesAt(shop, 'beto', 'Vecino');
  const { page } = await openPhone(shop, { timezoneId: zoneAt(12) });
  await signIn(page, 'beto');
  await see(page, 'Para tu mascota');
  const other = await page.context().newPage();
  await other.goto(shop.cloud.url);
  await tap(other, 'LECHE ENTERA 1 L A');
  await see(other, 'Agregar');

  const order = async (total: string, meanwhile: () => Promise<void>) => {
    const paid = timesPaid(shop);
    const placed = await newOrders(shop, async () => {
      await page.bringToFront();
      await toConfirmation(page, total);
      const payment = await holdRequests(page, /charges$/);
      await tap(page, 'Confirmar');
      await until(payment.isAsked);
      await other.bringToFront(); // the order continues in the background tab
      await meanwhile();
      payment.release();
      await page.bringToFront();
      await see(page, 'Mis pedidos');
    });
    assert.deepEqual([placed.length, timesPaid(shop) - paid], [1, 1]);
    const { CARRITO, ...remembered } = await localData(page);
    assert.deepEqual([remembered['pedido enviado'], remembered['pago liquidado']], [{}, {}]);
    await fromMenu('Inicio')(page);
    await see(page, 'Para tu mascota');
    return Object.values(CARRITO ?? {}).map(
      (line) => `${line.Cantidad} ${line.Nombre} $${line.Total}`,
    );
  };

  await page.bringToFront();
  await addMilk(page);
  await see(other, 'Ya está en tu carrito: aquí ajustas la cantidad');
  const left = await order('$35.00', async () => {
    const more = controlOf(other, controls.product.pieceBox).getByRole('button').nth(1);
    await more.tap();
    await more.tap();
    await see(other, '$75.00');
    await tap(other, 'Actualizar');
    await see(other, 'Agregado al carrito');
  });
  assert.deepEqual(left, ['2 LECHE ENTERA 1 L A $50']);
  const rice = await order('$60.00', async () => {
    await tap(other, 'ARROZ 1 KG');
    await tap(other, 'Agregar');
    await until(async () => Object.keys(await storedAt(other, 'CARRITO')).length === 2);
  });
  assert.deepEqual(rice, ['1 ARROZ 1 KG $32']);
  assert.deepEqual(await order('$42.00', async () => {}), []);
  await page.context().close();
});

test('two tabs that confirm at the same time place only one order', async () => {
  const { page } = await openConfirmation('beto');
  const other = await openTab(page);
  const paid = timesPaid(shop);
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
  assert.deepEqual([placed.length, timesPaid(shop) - paid], [1, 1]);
  await page.context().close();
});

test('an order is not placed if its member is signed out in another tab meanwhile', async () => {
  const { page } = await openConfirmation('beto');
  const placed = await newOrders(shop, async () => {
    const payment = await holdRequests(page, /charges$/);
    await tap(page, 'Confirmar');
    await until(payment.isAsked);
    const other = await page.context().newPage();
    await other.goto(shop.cloud.url);
    await fromMenu('Mi cuenta')(other);
    await tap(other, 'Cerrar sesión');
    await see(other, 'Hola de nuevo');
    await signInAgain(other, 'ana');
    await see(other, 'Para tu mascota');
    // the first tab reacts a moment later: it shows the sign-in page or already Ana's home page
    await page
      .getByText(/^(Hola de nuevo|Calle Casa 10)$/)
      .last()
      .waitFor();
    payment.release();
    await see(page, 'Tu pedido no se hizo: tu sesión se cerró en otra ventana');
  });
  assert.equal(placed.length, 0);
  await page.context().close();
});

test('a tab that is closed while it places an order does not block other tabs', async () => {
  const { page } = await openConfirmation('beto');
  const other = await openTab(page);
  const paid = timesPaid(shop);
  const placed = await newOrders(shop, async () => {
    await page.route(/charges$/, (route) => route.fetch()); // the response never arrives
    await tap(page, 'Confirmar');
    await until(() => timesPaid(shop) > paid);
    await page.close();
    // the browser releases the lock of the closed tab a moment later
    await until(() => other.evaluate(async () => !(await navigator.locks.query()).held?.length));
    await tap(other, 'Confirmar');
    await see(other, 'Mis pedidos');
  });
  assert.deepEqual([placed.length, timesPaid(shop) - paid], [1, 1]);
  await other.context().close();
});

test('a card is charged once if the browser repeats the request while the bank is busy', async () => {
  const { page, sleep } = await openConfirmation('beto');
  const paid = timesPaid(shop);
  let isBusy = true;
  await page.route(/orders\/[^/]+$/, async (route) => {
    const response = await route.fetch();
    const order = (await response.json()) as { payment_status: string | null };
    if (isBusy && order.payment_status) order.payment_status = 'pending_payment';
    await route.fulfill({ response, json: order });
  });
  const payInVain = async (charge: (route: Route) => Promise<unknown>) => {
    await page.route(/charges$/, charge, { times: 1 });
    await tap(page, 'Confirmar');
    await see(page, 'No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces');
    await tap(page, 'Ok');
  };
  const placed = await newOrders(shop, async () => {
    await payInVain((route) => route.abort('connectionreset'));
    await sleep(2);
    await payInVain(async (route) => {
      await route.fetch();
      await route.fulfill({ response: await route.fetch() });
    });
    await payInVain((route) => route.continue());
    isBusy = false;
    await tap(page, 'Confirmar');
    await see(page, 'Mis pedidos');
  });
  assert.deepEqual([placed.length, timesPaid(shop) - paid], [1, 1]);
  await page.context().close();
});

test('an order that arrives during a restart empties the cart, and can be ordered again', async () => {
  const { page } = await openConfirmation('beto');
  const added = watchOrders(shop);
  const paid = timesPaid(shop);
  shop.cloud.faults.add({ path: dataPath('Pedidos'), answer: 'silence', times: 1 });
  await tap(page, 'Confirmar');
  await until(() => added().length === 1);
  await page.reload();
  await see(page, 'Tu pedido anterior sí llegó a la tienda: lo ves en Mis pedidos');
  assert.deepEqual(await localData(page), {
    socio: 'beto',
    'pedido enviado': {},
    'pago liquidado': {},
  });

  await fromMenu('Mis pedidos')(page);
  await page.getByText('Orden #').first().tap();
  await tap(page, 'Volver a pedir');
  await see(page, 'Agregado al carrito');
  await page.goBack();
  await leave(page, 'Volver a pedir');
  await fromMenu('Inicio')(page);
  await toConfirmation(page, '$310.00');
  await tap(page, 'Confirmar');
  await see(page, 'Recibimos tu pedido');
  assert.deepEqual([added().length, timesPaid(shop) - paid], [2, 2]);
  await page.context().close();
});

test('resending an order that the store is already preparing shows no error', async () => {
  const { page, change } = await openConfirmation('ana');
  const added = watchOrders(shop);
  shop.cloud.faults.add({ path: dataPath('Pedidos'), answer: 'silence', times: 1 });
  await tap(page, 'Confirmar');
  await until(() => added().length === 1);
  shop.cloud.database.set(dataPath(`Pedidos/${added()[0]?.[0]}/Status`), 'En proceso');
  await change('none');
  await change('good');
  await see(page, 'Mis pedidos', 'Recibimos tu pedido');
  assert.equal(added().length, 1);
  assert.ok(shop.cloud.log.entries.some(({ refused }) => refused));
  await page.context().close();
});
