import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { places } from '../cloud/seed/places';

import { isCutBefore, openPhone } from './phoneConnection';
import {
  fillCart,
  localData,
  newOrders,
  openShopFor,
  PARCELS,
  see,
  signIn,
  tap,
  toConfirmation,
  until,
  watchOrders,
  zoneAt,
} from './shopper';
import { livesAt, timesPaid } from './toCheckout';

const shop = openShopFor('all');

/**
 * Completes an order after a lost connection. After a restart of the app, the shopper only confirms
 * again if no order has arrived.
 */
async function goOn(page: Page, isAppClosed: boolean, hasArrived: boolean) {
  if (isAppClosed) {
    await page.reload();
    await see(page, 'Para tu mascota');
    if (hasArrived) return until(async () => !(await localData(page)).CARRITO);
    await toConfirmation(page, '$310.00');
    await tap(page, 'Confirmar');
  }
  const answer = page.getByText(/^(Ok|Mis pedidos)$/).last();
  if ((await answer.innerText()) === 'Ok') {
    await answer.tap();
    await tap(page, 'Confirmar');
  }
  await see(page, 'Mis pedidos');
}

const CUTS = [
  { isReceived: false, isAppClosed: false },
  { isReceived: true, isAppClosed: false },
  { isReceived: false, isAppClosed: true },
  { isReceived: true, isAppClosed: true },
];
for (const { isReceived, isAppClosed } of CUTS) {
  const cut = `the connection is cut ${isReceived ? 'after' : 'before'} the cloud gets a request`;
  const then = isAppClosed ? 'restarts the app' : 'waits';
  test(`an order is placed and charged once if ${cut} and the shopper ${then}`, async () => {
    livesAt(shop, 'beto', 'Vecino');
    const phone = await openPhone(shop, { timezoneId: zoneAt(12) });
    const { page, change } = phone;
    await signIn(page, 'beto');
    await see(page, 'Para tu mascota');

    let request = 0;
    let wasCut: boolean;
    do {
      request += 1;
      const paid = timesPaid(shop);
      const added = watchOrders(shop);
      const placed = await newOrders(shop, async () => {
        await fillCart(page, PARCELS);
        await toConfirmation(page, '$310.00');
        await change({ cut: { request, isReceived } });
        await tap(page, 'Confirmar');
        wasCut = await isCutBefore(phone, 'Mis pedidos');
        await page.waitForTimeout(500);
        await change({ database: 'good', requests: 'good', cut: undefined });
        if (wasCut) await goOn(page, isAppClosed, added().length > 0);
      });
      const { Direccion, latitude, sucursal, Pago, Total } = placed[0] ?? {};
      assert.deepEqual(
        [placed.length, timesPaid(shop) - paid, Direccion, latitude, sucursal, Pago, Total],
        [1, 1, 'Calle Vecino 10', places.Vecino.latitude, 'Velmora Centro', 'visa', 310],
        `cut at request ${request}`,
      );
    } while (wasCut!);
    assert.ok(request > 5, 'placing an order takes more requests');
    await page.context().close();
  });
}
