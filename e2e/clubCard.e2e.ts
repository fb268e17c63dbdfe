import assert from 'node:assert/strict';
import { test } from 'node:test';

import { controls } from '../src/definition/controlIds';

import { showToCamera } from './fakeCamera';
import { openPhone } from './phoneConnection';
import {
  controlOf,
  customDataPath,
  dataPath,
  fillCart,
  leave,
  openHome,
  openMenu,
  openShop,
  openShopFor,
  PARCELS,
  see,
  signIn,
  tap,
  until,
} from './shopper';

const CARD = '0750000001018';

const shop = openShopFor('all', async () => openShop(await showToCamera(CARD, 'EAN13')));

test('a club card is registered by scanning its barcode, including leading zeros', async () => {
  const page = await shop.phone({ permissions: ['camera'] });
  await signIn(page, 'ana');
  await see(page, 'Buscar productos', 'Ofertas de la semana');
  await openMenu(page);
  await tap(page, 'Mi cuenta');
  await tap(page, 'Ver mi tarjeta');
  await see(page, 'Código agregado', CARD);
  const data = shop.cloud.database.read(customDataPath('ana'));
  assert.equal((data as Record<string, unknown>).tarjeta_club_code, CARD);
});

test('scanning a club card fails without a connection, but works on the next attempt', async () => {
  const { page, change } = await openPhone(shop, { permissions: ['camera'] });
  await signIn(page, 'bruno');
  await see(page, 'Para tu mascota');
  await openMenu(page);
  await tap(page, 'Mi cuenta');
  await change('none');
  await tap(page, 'Ver mi tarjeta');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  await leave(page, 'Registrar tarjeta');
  await change('good');
  await tap(page, 'Ver mi tarjeta');
  await see(page, 'Código agregado', CARD);
});

test('without camera permission the scanner explains how to allow it, and hides its frame', async () => {
  const page = await shop.phone({ settings: { marksControls: true } });
  await page.addInitScript(() => {
    navigator.permissions.query = async () => ({ state: 'denied' }) as PermissionStatus;
    navigator.mediaDevices.getUserMedia = () =>
      Promise.reject(new DOMException('Permission denied', 'NotAllowedError'));
  });
  await page.reload();
  await signIn(page, 'ana');
  await see(page, 'Para tu mascota');
  await openMenu(page);
  await tap(page, 'Escanear código');
  await see(page, 'Activa la cámara en los ajustes y vuelve a entrar aquí');
  await controlOf(page, controls.scanner.frame).waitFor({ state: 'detached' });
});

test('the club card page offers no photo on a device without a camera', async () => {
  const page = await shop.phone();
  await page.addInitScript(() => {
    navigator.mediaDevices.enumerateDevices = async () => [];
    navigator.mediaDevices.getUserMedia = () =>
      Promise.reject(new DOMException('Requested device not found', 'NotFoundError'));
  });
  await page.reload();
  await signIn(page, 'beto');
  await see(page, 'Para tu mascota');
  await openMenu(page);
  await tap(page, 'Mi cuenta');
  await tap(page, 'Ver mi tarjeta');
  await see(page, 'Este dispositivo no tiene cámara');
  await leave(page, 'Tomar foto de la tarjeta');
});

test('registering a club card during checkout leads back to the order and keeps the coupon', async () => {
  const page = await openHome(shop, 'ana', { permissions: ['camera'] });
  await fillCart(page, PARCELS);
  await controlOf(page, controls.home.cart).tap();
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  await page.getByPlaceholder('Cupón').fill('ENVIO15');
  await tap(page, 'Aplicar');
  await see(page, 'Cupón aplicado');

  await tap(page, 'Tarjeta club');
  await see(page, 'Código agregado', 'Confirma tu pedido');
  assert.equal(await page.getByPlaceholder('Cupón').inputValue(), 'ENVIO15');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  const redeemed = dataPath('Cupones/ENVIO15/CuponesCanjeados/ana');
  await until(() => !!shop.cloud.database.read(redeemed));
});
