import assert from 'node:assert/strict';
import { test } from 'node:test';

import { controls } from '../src/definition/controlIds';

import {
  addMilk,
  controlOf,
  customDataPath,
  dataPath,
  fillCart,
  hangOnce,
  middleOf,
  leave,
  openHome,
  openShopFor,
  PARCELS,
  see,
  shown,
  storedAt,
  tap,
  tapInRow,
  tapQuickly,
  watchOrders,
} from './shopper';
import { toCheckout } from './toCheckout';

const { cart, home } = controls;
const shop = openShopFor('all');

/** Milliseconds between the taps of a quick and a slow double tap. */
const GAPS = [200, 800];

test('several quick taps on "Continuar" open only one page', async () => {
  const page = await openHome(shop, 'ana');
  await addMilk(page);
  await controlOf(page, home.cart).tap();
  await see(page, '$80.00');
  await tapQuickly(page, 'Continuar', 4);
  await see(page, 'Tu pedido');
  await tap(page, 'Entrega dentro de 2 horas'); // waits until the page accepts taps
  assert.equal(await page.getByText('Confirma tu pedido').count(), 0);
});

test('a double tap on "Continuar" does not confirm the order', async () => {
  const added = watchOrders(shop);
  const page = await openHome(shop, 'ana');
  for (const gap of GAPS) {
    await fillCart(page, PARCELS);
    await toCheckout(page);
    const [middle, y] = await middleOf(shown(page, 'Continuar'));
    await tapInRow(page, [middle + 90, y], 2, gap); // "Confirmar" is further to the right
    await see(page, 'Confirma tu pedido');
    await shown(page, 'Confirmar').tap({ trial: true }); // waits until it accepts taps
  }
  assert.deepEqual(added(), []);
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
});

test('a double tap on a branch does not answer the question that it opens', async () => {
  const page = await openHome(shop, 'ana', { viewport: { width: 360, height: 640 } });
  await tap(page, 'Velmora Centro');
  await tap(page, 'Velmora Lago');
  // on this small screen, "Si" covers the branch
  const place = await middleOf(shown(page, 'Si'));
  await tap(page, 'No');
  for (const gap of GAPS) {
    await tap(page, 'Sucursales'); // waits until the page accepts taps
    await tapInRow(page, place, 2, gap);
    await tap(page, 'No');
  }
  const branch = shop.cloud.database.read(`${customDataPath('ana')}/sucursal nombre`);
  assert.equal(branch, 'Velmora Centro');
});

test('a double tap that opens the form for an address does not save it yet', async () => {
  const geolocation = { latitude: 21.009, longitude: -100.995 };
  const page = await openHome(shop, 'ana', { geolocation, permissions: ['geolocation'] });
  const saved = () => shop.cloud.database.read(dataPath('Direcciones/ana'));
  const before = saved();
  await tap(page, 'Calle Casa 10');
  await tap(page, 'Agregar dirección');
  await tap(page, 'Usar mi ubicación');
  for (const gap of GAPS) {
    // "Guardar dirección" appears in the same place
    await tapInRow(page, await middleOf(shown(page, 'Seleccionar ubicación')), 2, gap);
    await shown(page, 'Guardar dirección').tap({ trial: true });
    await page.goBack();
  }
  assert.deepEqual(saved(), before);
});

test('a double tap on the bin of a line removes only this line, even on a busy phone', async () => {
  const page = await openHome(shop, 'ana');
  const [[id, line] = ['', undefined]] = Object.entries(PARCELS);
  const lines = [1, 2, 3].map((n) => [`${id}${n}`, { ...line, Nombre: `DESPENSA ${n}` }]);
  await fillCart(page, Object.fromEntries(lines));
  await controlOf(page, home.cart).tap();
  await see(page, 'DESPENSA 3');
  for (const gap of GAPS) {
    const bin = page.locator(`[data-control-id$="${cart.remove}"] > *`).first();
    const place = await middleOf(bin);
    await hangOnce(page, 500);
    await tapInRow(page, place, 2, gap);
    await see(page, 'Producto eliminado');
    await bin.tap({ trial: true });
  }
  assert.equal(Object.keys(await storedAt(page, 'CARRITO')).length, 1);
});

test('a double tap on the current address does not choose another one', async () => {
  const page = await openHome(shop, 'ana');
  const place = await middleOf(shown(page, 'Calle Casa 10'));
  await tap(page, 'Calle Casa 10');
  await tap(page, 'Calle Oficina 10');
  await leave(page, 'Direcciones');
  await page.reload(); // returns to the home page
  for (const gap of GAPS) {
    await tap(page, 'Calle Oficina 10');
    await see(page, 'Calle Casa 10');
    await page.goBack();
    await leave(page, 'Direcciones');
    await middleOf(shown(page, 'Calle Oficina 10')); // waits until the page accepts taps
    await tapInRow(page, place, 2, gap); // "Calle Casa 10" appears in the same place
    await shown(page, 'Calle Casa 10').tap({ trial: true });
    await page.goBack();
  }
  const address = shop.cloud.database.read(`${customDataPath('ana')}/direccion`);
  assert.equal(address, 'Calle Oficina 10');
});
