import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { openPhone } from './phoneConnection';
import {
  addMilk,
  controlOf,
  customDataPath,
  dataPath,
  LOCAL_DATA,
  localData,
  newOrders,
  openHome,
  openMenu,
  openShopFor,
  see,
  shown,
  signIn,
  signInAgain,
  startRefused,
  tap,
} from './shopper';

const shop = openShopFor('all');

const NORTE = { sucursal: '7125', 'sucursal nombre': 'Velmora Norte' };
const changeElsewhere = (member: string, changes: object) => {
  const { database } = shop.cloud;
  const before = database.read(customDataPath(member)) as object;
  database.set(customDataPath(member), { ...before, ...changes });
};

const comeBack = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

test('a branch chosen on another phone shows as soon as the app has loaded the change', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await see(page, 'Velmora Centro', 'Para tu mascota');
  changeElsewhere('ana', NORTE);
  await change({ databaseDelay: 4000 });
  await page.reload();
  await see(page, 'Velmora Centro', 'Para tu mascota');
  await see(page, 'Velmora Norte', '$118.00');

  changeElsewhere('ana', { sucursal: '7120', 'sucursal nombre': 'Velmora Centro' });
  await comeBack(page);
  await see(page, 'Velmora Centro', '$120.00');
  await page.context().close();
});

/** Changes the price in the list of all products and in the sections of the home page. */
function changePrice(name: string, price: number) {
  const { database } = shop.cloud;
  const change = (value: unknown, path: string): void => {
    if (typeof value !== 'object' || value === null) return;
    if ('DESCRIPCION' in value && value.DESCRIPCION === name) {
      database.set(`${path}/PRECIO_7120`, price);
    } else {
      for (const [key, member] of Object.entries(value)) change(member, `${path}/${key}`);
    }
  };
  for (const place of ['Productos', 'Seccion_uno'].map(dataPath)) {
    change(database.read(place), place);
  }
}

test('an app that was in the background for days shows the current prices', async () => {
  const { page, sleep } = await openPhone(shop);
  await signIn(page, 'ana');
  await tap(page, 'LECHE ENTERA 1 L A');
  await tap(page, 'Agregar');
  await see(page, 'Visto recientemente', '$25.00');
  changePrice('LECHE ENTERA 1 L A', 41);
  await sleep(3 * 24 * 60);
  await see(page, '$41.00');
  await controlOf(page, controls.home.lastViewedPrice).getByText('$41.00').waitFor();
  await tap(page, 'Visto recientemente');
  await see(page, 'Actualizar', '$41.00');
  changePrice('LECHE ENTERA 1 L A', 42);
  await sleep(24 * 60);
  await see(page, 'Actualizar', '$42.00');
  await page.goBack();
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Tu carrito cambió', 'Cambió el precio: LECHE ENTERA 1 L A');
  await tap(page, 'Ok');
  changePrice('LECHE ENTERA 1 L A', 44);
  await sleep(24 * 60);
  await see(page, 'Tu carrito cambió', '$44.00');
  await page.context().close();
});

test('guests also see the current prices, and keep their scroll position', async () => {
  const { page, sleep } = await openPhone(shop, { settings: { platformOS: 'ios' } });
  await tap(page, 'Iniciar sesión');
  await tap(page, 'Continuar como invitado');
  await tap(page, 'Elegir sucursal');
  await tap(page, 'Velmora Centro');
  await tap(page, 'Si');
  await see(page, 'Para tu mascota', 'LECHE ENTERA 1 L A');
  await shown(page, 'Para tu mascota').scrollIntoViewIfNeeded();
  const place = await shown(page, 'Para tu mascota').boundingBox();
  changePrice('LECHE ENTERA 1 L A', 43);
  await sleep(3 * 24 * 60);
  await see(page, '$43.00');
  assert.deepEqual(await shown(page, 'Para tu mascota').boundingBox(), place);
  await page.context().close();
});

test('a new member is not asked for data that she has already entered on another phone', async () => {
  shop.cloud.database.set(`${customDataPath('nuevo')}/verificoTelefono`, null);
  const page = await shop.phone();
  await signIn(page, 'nuevo');
  await see(page, 'Tu teléfono');
  changeElsewhere('nuevo', { verificoTelefono: 'ok' });
  await comeBack(page);
  await see(page, '¿Dónde te entregamos?');
  changeElsewhere('nuevo', NORTE);
  await comeBack(page);
  await see(page, 'Velmora Norte', 'Para tu mascota');
  await page.context().close();
});

test('an order goes to the branch that its pages show, even if another phone has changed it', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'bruno');
  await addMilk(page);
  changeElsewhere('bruno', NORTE);
  await change({ databaseDelay: 2000 });
  await page.reload();
  await see(page, 'Velmora Lago', 'Para tu mascota');
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Mi carrito');
  await change({ databaseDelay: 0 });
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido', 'Velmora Lago');
  await tap(page, 'Continuar');
  const [placed] = await newOrders(shop, async () => {
    await tap(page, 'Confirmar');
    await see(page, 'Mis pedidos');
  });
  assert.equal(placed?.Division, '7333');
  await page.context().close();
});

test('an error of the sign-in service does not end the session', async () => {
  const { page } = await openPhone(shop);
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  shop.cloud.faults.add({ service: 'auth', answer: 500, times: 1 });
  await page.reload();
  await see(page, 'Para tu mascota');
  await page.waitForTimeout(1000); // time in which the session could end
  await see(page, 'Para tu mascota');
  // the simulated error is used up, so the app has received it
  assert.equal(shop.cloud.faults.ofService('auth'), undefined);
  await page.context().close();
});

test('the cart of a rejected session is kept for the same member only', async () => {
  const { page } = await openPhone(shop);
  await signIn(page, 'ana');
  await addMilk(page);
  const cart = async () => Object.keys((await localData(page)).CARRITO ?? {}).length;

  await startRefused(page);
  await signInAgain(page, 'ana');
  await see(page, 'Para tu mascota');
  assert.equal(await cart(), 1);
  await startRefused(page);
  await signInAgain(page, 'bruno');
  await see(page, 'Para tu mascota');
  assert.equal(await cart(), 0);
  await page.context().close();
});

test('a logout or sign-in in one tab also applies to the other one', async () => {
  const page = await shop.phone();
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  const other = await page.context().newPage();
  await other.goto(shop.cloud.url);
  await see(other, 'Para tu mascota');
  await openMenu(other);
  await tap(other, 'Mi cuenta');
  await tap(other, 'Cerrar sesión');
  await see(other, 'Hola de nuevo');
  await see(page, 'Hola de nuevo');

  await signInAgain(other, 'ana');
  await see(page, 'Para tu mascota');
  await page.context().close();
});

test('a browser that is too old shows a notice on top of everything else', async () => {
  const page = await shop.phone();
  await page.addInitScript('delete Array.prototype.findLast');
  await page.reload();
  await tap(page, 'Tu navegador es muy antiguo para comprar aquí. Actualízalo o usa otro.');
  await page.context().close();
});

test('if the browser’s storage is full, members stay signed in and can log out', async () => {
  const page = await shop.phone();
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  await page.addInitScript(() => {
    Storage.prototype.setItem = IDBObjectStore.prototype.put = () => {
      throw new DOMException('Full', 'QuotaExceededError');
    };
  });
  await page.reload();
  await see(page, 'Para tu mascota');
  await openMenu(page);
  await tap(page, 'Mi cuenta');
  await tap(page, 'Cerrar sesión');
  await signInAgain(page, 'bruno');
  await see(page, 'Para tu mascota');
  await page.reload();
  await see(page, 'Crear cuenta');
  await page.context().close();
});

test('while local data cannot be read, the app waits at the start and keeps the cart', async () => {
  const page = await openHome(shop, 'ana');
  await addMilk(page);
  await page.addInitScript((key) => {
    const { getItem } = Storage.prototype;
    let isLocked = true;
    Storage.prototype.getItem = function (name) {
      if (isLocked && name === key) throw new Error('Locked');
      return getItem.call(this, name);
    };
    Object.assign(globalThis, { unlock: () => (isLocked = false) });
  }, LOCAL_DATA);
  await page.reload();
  await page.getByText('No pudimos leer los datos de tu teléfono').waitFor();
  await page.evaluate('unlock()');
  await see(page, 'Para tu mascota', '1');
});
