import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { isCutBefore, openPhone } from './phoneConnection';
import { leave, openShopFor, see, shown, tap } from './shopper';
import { fillSignUp, membersOf, typeCode } from './signUp';

const shop = openShopFor('all');

const EVA = {
  name: 'Eva Mora Ruiz',
  phone: '+52 5512345678',
  customData: { verificoTelefono: 'ok', sucursal: 'not' },
};

/** Finishes a sign-up after a lost connection. The shopper may have to confirm the code again. */
async function goOn(page: Page) {
  const answer = page.getByText(/^(Ok|¿Dónde te entregamos\?)$/).last();
  while ((await answer.innerText()) === 'Ok') {
    const isTaken = await shown(page, 'Código invalido').isVisible();
    await answer.tap();
    await leave(page, 'Ok');
    if (isTaken) {
      await tap(page, 'Enviar de nuevo');
      await see(page, 'Código de verificación enviado con éxito');
    }
    await tap(page, 'Confirmar');
  }
}

for (const isReceived of [false, true])
  test(`a sign-up can be finished if the connection is cut ${isReceived ? 'after' : 'before'} the cloud gets a request`, async () => {
    const phone = await openPhone(shop);
    const { page, change } = phone;
    const memory = await page.context().newCDPSession(page);
    let request = 1;
    let wasCut: boolean;
    do {
      const email = `eva${request}@${isReceived ? 'received' : 'lost'}.mx`;
      await fillSignUp(page, email);
      await see(page, 'Confirma tu teléfono');
      await change({ cut: { request, isReceived } });
      await typeCode(page, '123456');
      wasCut = await isCutBefore(phone, '¿Dónde te entregamos?');
      await page.waitForTimeout(500);
      await change({ database: 'good', requests: 'good', cut: undefined });
      if (wasCut) await goOn(page);
      assert.deepEqual(
        membersOf(shop).filter((member) => member.email === email),
        [{ ...EVA, email }],
        `cut at request ${request}`,
      );
      await page.goto('about:blank');
      await memory.send('Storage.clearDataForOrigin', {
        origin: shop.cloud.url,
        storageTypes: 'local_storage,indexeddb',
      });
      await page.goto(shop.cloud.url);
      // cuts only some of the later requests, because most of these just load the member's data
      request += request < 6 ? 1 : 4;
    } while (wasCut);
    await page.context().close();
    assert.ok(request > 5, 'a sign-up takes more requests');
  });
