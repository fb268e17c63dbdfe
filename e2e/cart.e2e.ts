import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { openPhone } from './phoneConnection';
import {
  addMilk,
  controlOf,
  dataPath,
  fillCart,
  openHome,
  openShopFor,
  PARCELS,
  see,
  signIn,
  storedAt,
  tap,
} from './shopper';

const { cart, home, product } = controls;

const shop = openShopFor('each');

/** Taps the minus or plus button of a stepper. */
const press = async (page: Page, box: string, button: 'less' | 'more', times = 1) => {
  const buttons = controlOf(page, box).getByRole('button');
  for (let done = 0; done < times; done++) await buttons.nth(button === 'less' ? 0 : 1).tap();
};
const linePrice = (page: Page) => controlOf(page, product.linePrice);

test('a product page keeps the chosen weight and comment while the cart is open', async () => {
  const page = await openHome(shop, 'ana');
  await addMilk(page);
  await tap(page, 'QUESO OAXACA');
  await see(page, '$75.00');
  await press(page, product.weightBox, 'more', 6);
  await see(page, '$165.00');
  const comment = page.getByPlaceholder('Agrega un comentario').last();
  await comment.fill('En rebanadas');

  await controlOf(page, product.cart).tap();
  await see(page, 'Mi carrito');
  await tap(page, 'LECHE ENTERA 1 L A');
  await see(page, 'Ya está en tu carrito: aquí ajustas la cantidad');
  assert.equal(await comment.inputValue(), '');
  await page.goBack();
  await see(page, 'Mi carrito');
  await page.goBack();
  await see(page, '$165.00');
  assert.equal(await comment.inputValue(), 'En rebanadas');
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito');
  const line = (await storedAt(page, 'CARRITO'))['750000000101WEKO'];
  assert.deepEqual(
    [line?.CantidadGRPZ, line?.Total, line?.Comentarios],
    [1100, 165, 'En rebanadas'],
  );
});

test('a product in the cart keeps its weight, pieces and comment', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'QUESO OAXACA');
  await see(page, '$75.00');
  await press(page, product.weightBox, 'more', 6);
  await see(page, '$165.00');
  await press(page, product.weightBox, 'less', 2);
  await see(page, '$135.00');
  await press(page, product.weightBox, 'more', 2);
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito');

  await tap(page, 'AGUACATE HASS');
  await tap(page, 'Por pieza');
  await press(page, product.pieceBox, 'more', 2);
  await page.getByPlaceholder('Agrega un comentario').last().fill('Maduros');
  await see(page, '$36.00');
  await tap(page, 'Agregar');

  await page.reload();
  await see(page, 'Para tu mascota');
  await controlOf(page, home.cart).tap();
  await see(page, '1.1KG', '$165.00', '$201.00', '$246.00');
  // updating a line keeps its unit: these avocados are counted by the piece
  await tap(page, 'AGUACATE HASS');
  await see(page, 'Ya está en tu carrito: aquí ajustas la cantidad');
  assert.equal(await linePrice(page).textContent(), '$36.00');
  await tap(page, 'Actualizar');
  await see(page, 'Maduros', '$201.00');
  const line = (await storedAt(page, 'CARRITO'))['750000000102WEKO'];
  assert.deepEqual(
    [line?.Unidad, line?.GuardoPZ, line?.CantidadGRPZ, line?.Total, line?.Comentarios],
    ['PZ', 'ok', 3, 36, 'Maduros'],
  );

  await tap(page, 'Vaciar');
  await tap(page, 'No');
  await controlOf(page, cart.remove).tap();
  await see(page, 'Producto eliminado', '$165.00');
  await tap(page, 'Vaciar');
  await tap(page, 'Yes');
  await see(page, 'Tu carrito está vacío');
  await tap(page, 'Ir a comprar');
  await see(page, 'Para tu mascota', '0');
});

test('a product without enough stock cannot be added to the cart', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'JAMON DE PAVO');
  await see(page, 'Sin stock'); // shows instead of the price
  await tap(page, 'Agregar');
  await page.getByText('Sin stock', { exact: true }).nth(1).waitFor();
  assert.deepEqual(await storedAt(page, 'CARRITO'), {});
});

/**
 * Product code, stored cart line, and its [Cantidad, CantidadGRPZ, Total] after the cart page has
 * adjusted it to the current stock and price.
 */
const CHECKED = [
  ['104', { Unidad: 'PZ', Cantidad: '2', CantidadGRPZ: 2, Total: 5 }, ['2', 2, 198]],
  ['106', { Unidad: 'PZ', Cantidad: 60, CantidadGRPZ: 60, Total: 1 }, [50, 60, 1600]],
  ['101', { Unidad: 'KG', Cantidad: '500GR', CantidadGRPZ: 500, Total: 1 }, ['500GR', 500, 75]],
  ['103', { Unidad: 'KG', Cantidad: '1KG', CantidadGRPZ: 1000, Total: 130 }, ['300GR', 300, 39]],
  ['102', { Unidad: 'PZ', GuardoPZ: 'ok', Cantidad: 3, CantidadGRPZ: 3, Total: 1 }, [3, 3, 36]],
] as const;
/** Three products: sold out, without a price, and deleted. */
const NOT_FOR_SALE = ['107', '110', '999'].map(
  (code) => [code, { Unidad: 'PZ', Cantidad: 1, CantidadGRPZ: 1, Total: 30 }] as const,
);

test('the cart is adjusted to the current stock and prices of the branch', async () => {
  const page = await openHome(shop, 'ana');
  const lines = Object.fromEntries(
    [...CHECKED, ...NOT_FOR_SALE].map(([code, line]) => [
      `750000000${code}WEKO`,
      { Codigo: `750000000${code}`, Nombre: `Producto ${code}`, ...line },
    ]),
  );
  await fillCart(page, lines);
  for (const round of ['first', 'second']) {
    await controlOf(page, home.cart).tap();
    await see(page, '$1,948.00');
    if (round === 'first') {
      await page.getByText('Agotado: Producto 107, Producto 110, Producto 999').waitFor();
      await tap(page, 'Ok');
    }
    const checked = await storedAt(page, 'CARRITO');
    assert.deepEqual(
      Object.fromEntries(
        Object.values(checked).map(({ Codigo, Cantidad, CantidadGRPZ, Total }) => [
          String(Codigo).slice(-3),
          [Cantidad, CantidadGRPZ, Total],
        ]),
      ),
      Object.fromEntries(CHECKED.map(([code, , expected]) => [code, expected])),
      round,
    );
    await page.goBack();
  }
});

/**
 * Returns a function `hold`, which holds back the database's responses from then on. `hold` returns
 * a function that releases them.
 */
async function holdAnswers(page: Page) {
  let released = Promise.resolve();
  await page.routeWebSocket(/./, (phone) => {
    const database = phone.connectToServer();
    phone.onMessage((message) => database.send(message));
    database.onMessage((message) => void released.then(() => phone.send(message)));
  });
  await page.reload();
  await see(page, 'Para tu mascota');
  return () => {
    let release = () => {};
    released = new Promise((resolve) => (release = resolve));
    return release;
  };
}

test('late responses do not undo what the shopper has done in the meantime', async () => {
  const page = await openHome(shop, 'ana');
  const hold = await holdAnswers(page);
  for (const [name, code] of [
    ['ARROZ 1 KG', '106'],
    ['ACEITE VEGETAL 900 ML', '105'],
  ] as const) {
    await tap(page, name);
    await tap(page, 'Agregar');
    await see(page, 'Agregado al carrito', 'Buscar productos');
    shop.cloud.database.set(dataPath(`Productos/750000000${code}/PRECIO_7120`), 50);
  }

  // a product is removed while the price check is pending
  const release = hold();
  await controlOf(page, home.cart).tap();
  await see(page, 'ARROZ 1 KG');
  await page.getByLabel('Eliminar', { exact: true }).last().tap();
  await see(page, 'Producto eliminado');
  release();
  await see(page, '$50.00', 'Cambió el precio: ACEITE VEGETAL 900 ML');
  assert.deepEqual(Object.keys(await storedAt(page, 'CARRITO')), ['750000000105WEKO']);

  // the cart's delivery cost arrives while another product is open
  await page.reload();
  await see(page, 'Para tu mascota');
  await page.route(/distancematrix/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await route.continue();
  });
  const delivery = page.waitForResponse(/distancematrix/);
  await controlOf(page, home.cart).tap();
  await see(page, 'Mi carrito', 'ACEITE VEGETAL 900 ML');
  await page.goBack();
  await tap(page, 'AGUACATE HASS');
  await see(page, '$40.00');
  await delivery;
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito');
  assert.equal((await storedAt(page, 'CARRITO'))['750000000102WEKO']?.Total, 40);
});

test('a product in the cart that cannot be opened shows the reason', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  await fillCart(page, PARCELS);
  await controlOf(page, home.cart).tap();
  await see(page, 'Mi carrito', '$300.00');
  await change({ requests: 'none' });
  await tap(page, 'DESPENSA BASICA');
  await see(page, 'No pudimos buscar el producto', 'Revisa tu conexión a internet');
  await tap(page, 'Ok');
  await change({ requests: 'good' });
  shop.cloud.database.set(dataPath('Productos/750000000111'), null);
  await tap(page, 'DESPENSA BASICA');
  await see(page, 'Producto no encontrado');
});

test('a product page follows changes that another tab makes to the cart', async () => {
  const page = await openHome(shop, 'ana');
  await addMilk(page);
  await tap(page, 'LECHE ENTERA 1 L A');
  await see(page, 'Actualizar');
  const other = await page.context().newPage();
  await other.goto(shop.cloud.url);
  await see(other, 'Para tu mascota');
  await controlOf(other, home.cart).tap();
  await see(other, 'Mi carrito');
  await controlOf(other, cart.remove).tap();
  await see(page, 'Agregar');
  await tap(other, 'Ir a comprar');
  await addMilk(other);
  await see(page, 'Actualizar');
});

test('the cart can be searched by name while the on-screen keyboard is open', async () => {
  const page = await openHome(shop, 'ana', { viewport: { width: 390, height: 664 } });
  await fillCart(page, PARCELS);
  await controlOf(page, home.cart).tap();
  await see(page, 'Mi carrito', '$345.00');
  const field = page.getByPlaceholder('Buscar por nombre');
  await field.tap();
  await page.setViewportSize({ width: 390, height: 330 });
  await field.tap({ trial: true, timeout: 5000 }); // fails if something covers the field
  await field.fill('desp');
  await tap(page, 'DESPENSA BASICA');
  await see(page, 'Actualizar');
});
