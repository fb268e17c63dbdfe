import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { places } from '../cloud/seed/places';

import { isCutBefore, openPhone } from './line';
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

/** Completes an order after a cut. After a restart this is only needed if it has not arrived. */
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
  { isHeard: false, isAppClosed: false },
  { isHeard: true, isAppClosed: false },
  { isHeard: false, isAppClosed: true },
  { isHeard: true, isAppClosed: true },
];
for (const { isHeard, isAppClosed } of CUTS) {
  const cut = `the connection is cut ${isHeard ? 'after' : 'before'} the cloud gets a request`;
  const then = isAppClosed ? 'restarts the app' : 'waits';
  test(`an order is placed and charged once if ${cut} and the shopper ${then}`, async () => {
    livesAt(shop, 'beto', 'Vecino');
    const phone = await openPhone(shop, { timezoneId: zoneAt(12) });
    const { page, change } = phone;
    await signIn(page, 'beto');
    await see(page, 'Para tu mascota');

    let question = 0;
    let wasCut: boolean;
    do {
      question += 1;
      const paid = timesPaid(shop);
      const added = watchOrders(shop);
      const placed = await newOrders(shop, async () => {
        await fillCart(page, PARCELS);
        await toConfirmation(page, '$310.00');
        await change({ cut: { question, isHeard } });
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
        `cut at question ${question}`,
      );
    } while (wasCut!);
    assert.ok(question > 5, 'a placement asks the cloud more often');
    await page.context().close();
  });
}
