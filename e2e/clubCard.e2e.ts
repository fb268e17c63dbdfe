import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import { showToCamera } from './fakeCamera';
import { memberPath, openMenu, openShop, see, signIn, tap, type Shop } from './shopper';

const CARD = '0750000001018';

let shop: Shop;
before(async () => {
  shop = await openShop(await showToCamera(CARD, 'EAN13'));
});
after(() => shop.close());

test('a club card is registered by its bar code, zeros in front included', async () => {
  const page = await shop.phone({ permissions: ['camera'] });
  await signIn(page, 'ana');
  await see(page, 'Buscar productos', 'Ofertas de la semana');
  await openMenu(page);
  await tap(page, 'Mi cuenta');
  await tap(page, 'Ver mi tarjeta');
  await see(page, 'Código agregado', CARD);
  const data = shop.cloud.database.read(`${memberPath('ana')}/customData`);
  assert.equal((data as Record<string, unknown>).tarjeta_club_code, CARD);
});
