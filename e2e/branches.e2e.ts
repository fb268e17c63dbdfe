import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { addressId } from '../cloud/seed/members';

import {
  addMilk,
  customDataPath,
  dataPath,
  leave,
  openHome,
  openShopFor,
  see,
  signIn,
  tap,
  tapQuickly,
  until,
} from './shopper';

const shop = openShopFor('each');

const memberData = (member: string) =>
  shop.cloud.database.read(customDataPath(member)) as Record<string, unknown>;
const savedAddresses = (member: string) =>
  (shop.cloud.database.read(dataPath(`Direcciones/${member}/Direcciones`)) ?? {}) as Record<
    string,
    Record<string, unknown>
  >;

test('changing the branch changes the prices and empties the cart', async () => {
  const page = await openHome(shop, 'ana');
  await addMilk(page);
  const change = async (answer: string) => {
    await tap(page, 'Velmora Centro');
    await tap(page, 'Velmora Norte');
    await see(page, '¿Deseas cambiar de sucursal?');
    await tap(page, answer);
  };

  shop.cloud.faults.add({ path: `${customDataPath('ana')}/sucursal`, times: 1 });
  await change('Si');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  await leave(page, 'Inténtelo nuevamente');
  await page.goBack();
  await change('No');
  await page.goBack();
  await see(page, 'Velmora Centro', '$25.00', '1');

  await change('Si');
  await see(page, 'Velmora Norte', '$27.50', '0');
  assert.equal(await page.getByText('$25.00', { exact: true }).count(), 0);
  const { sucursal, 'sucursal nombre': name } = memberData('ana');
  assert.deepEqual([sucursal, name], ['7125', 'Velmora Norte']);
});

test('the list of branches shows which ones are open, and open ones show their details', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'Velmora Centro');
  await see(page, 'Velmora Lago', 'Abierto', 'Cerrado');
  const information = page.getByLabel('Información', { exact: true });
  await information.last().tap();
  await see(page, 'Este negocio está cerrado');
  await tap(page, 'Ok');
  await information.first().tap();
  await see(page, 'Tu tienda', '+52 55 0000 7120', 'Horario', 'Miércoles', 'Todo el día');
  await page.goBack();
  await tap(page, 'Velmora Norte');
  await see(page, '¿Deseas cambiar de sucursal?');
});

test('a member can leave the current branch for the one nearest to the phone', async () => {
  const page = await openHome(shop, 'ana', {
    geolocation: { latitude: 21.0922, longitude: -100.9952 },
    permissions: ['geolocation'],
  });
  await tap(page, 'Velmora Centro');
  await tap(page, 'Buscar la sucursal más cercana');
  await see(page, '¿Dónde te entregamos?');
  assert.equal(memberData('ana').sucursal, 'not');
  await tap(page, 'Usar mi ubicación');
  await see(page, 'Calle Oficina 10');
  await tap(page, 'Confirmar ubicación');
  await see(page, 'Velmora Norte', '$27.50');
  const { sucursal, direccion } = memberData('ana');
  assert.deepEqual([sucursal, direccion], ['7125', 'Calle Oficina 10']);
});

test('a tap below the address suggestions reaches the button there', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'Calle Casa 10');
  await tap(page, 'Agregar dirección');
  await page.getByPlaceholder('Busca tu calle o colonia').fill('Calle');
  // checks an address that is not saved, because the page beneath shows the saved ones, too
  await see(page, 'Calle Parque 10');
  await tap(page, 'Elegir en el mapa');
  await see(page, 'Seleccionar ubicación');
});

test('an address is saved only if the branch delivers there', async () => {
  const page = await openHome(shop, 'ana');
  const saved = Object.keys(savedAddresses('ana'));
  const add = async (place: string) => {
    await tap(page, 'Agregar dirección');
    await page.getByPlaceholder('Busca tu calle o colonia').fill(place);
    await tap(page, `Calle ${place} 10`);
    await tap(page, 'Seleccionar ubicación');
    await page.getByPlaceholder('Nombre, ej. Casa').fill(place);
    await page.getByPlaceholder('Notas, ej. tocar el timbre').fill('Portón azul');
    await tap(page, 'Guardar dirección');
  };

  await tap(page, 'Calle Casa 10');
  await add('Sierra');
  await see(page, 'Estás lejos de nuestra area de entrega');
  await tap(page, 'Ok');
  await leave(page, 'Estás lejos de nuestra area de entrega');
  assert.deepEqual(Object.keys(savedAddresses('ana')), saved);
  await page.goBack(); // closes the sheet
  await page.getByPlaceholder('Nombre, ej. Casa').waitFor({ state: 'detached' });
  await page.goBack();

  await add('Parque');
  await leave(page, 'Ubica tu dirección');
  await see(page, 'Calle Parque 10');
  const [added] = Object.entries(savedAddresses('ana')).filter(([id]) => !saved.includes(id));
  assert.deepEqual(added?.[1], {
    direccion: 'Calle Parque 10',
    distancia: 4,
    latitude: 20.9788,
    longitude: -100.9773,
    nombre: 'Parque',
    notes: 'Portón azul',
    referencias: '',
  });
  const { direccion, direccionNotas, direccion_default: chosen, sucursal } = memberData('ana');
  assert.deepEqual(
    [direccion, direccionNotas, chosen, sucursal],
    ['Calle Parque 10', 'Portón azul', added[0], '7120'],
  );
});

test('choosing an address changes to the nearest branch and its prices, also in the cart', async () => {
  const page = await openHome(shop, 'ana');
  await addMilk(page);
  await tap(page, 'Calle Casa 10');
  await tap(page, 'Calle Oficina 10');
  await see(page, 'Tu carrito cambió', 'Cambió el precio: LECHE ENTERA 1 L A');
  await tap(page, 'Ok');
  await see(page, 'Velmora Norte', 'Calle Oficina 10', '$27.50', '1');
  assert.equal(memberData('ana').direccion_default, addressId('Oficina'));

  await tap(page, '1');
  await see(page, 'Mi carrito', '$27.50');
  assert.equal(await page.getByText('$25.00', { exact: true }).count(), 0);
});

test('saved addresses can be renamed and deleted, and a message shows when none are left', async () => {
  shop.cloud.database.set(dataPath('Direcciones/ana/Direcciones'), {
    casa: { nombre: 'Casa', direccion: 'Calle Casa 10', latitude: 21.008, longitude: -100.9956 },
  });
  const page = await openHome(shop, 'ana');
  await tap(page, 'Calle Casa 10');
  await see(page, 'Ubicaciones guardadas');
  await page.getByLabel('Editar', { exact: true }).last().tap();
  await page.getByPlaceholder('Ej. Casa').fill('Mi casa');
  await tap(page, 'Guardar');
  await leave(page, 'Editar dirección');
  assert.equal(savedAddresses('ana').casa?.nombre, 'Mi casa');

  await tap(page, 'Calle Casa 10');
  await see(page, 'Mi casa');
  await page.getByLabel('Eliminar', { exact: true }).last().tap();
  await tap(page, 'Si');
  await see(page, 'Dirección eliminada', 'Aún no tienes direcciones');
  assert.deepEqual(savedAddresses('ana'), {});
});

test('several quick taps on a button of a dialog count as one', async () => {
  const page = await openHome(shop, 'ana');
  const saved = Object.keys(savedAddresses('ana')).length;
  await tap(page, 'Calle Casa 10');
  await see(page, 'Ubicaciones guardadas');
  await page.getByLabel('Eliminar', { exact: true }).last().tap();
  await tapQuickly(page, 'Si', 3);
  await see(page, 'Dirección eliminada');
  await tap(page, 'Ubicaciones guardadas'); // waits until the page accepts taps
  assert.equal(Object.keys(savedAddresses('ana')).length, saved - 1);
});

/** Drags the map up by this many points. */
const drag = async (page: Page, points: number) => {
  // waits until the map accepts touches, which is a moment after its page has opened
  await page.locator('.leaflet-touch-drag').last().tap({ trial: true });
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', moved?: number) =>
    browser.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: moved === undefined ? [] : [{ x: 120, y: 420 - moved }],
    });
  await touch('touchStart', 0);
  for (let moved = 0; moved < points; moved += 10) await touch('touchMove', moved);
  // stops before lifting the finger, because the map would glide on otherwise
  await page.waitForTimeout(100);
  await touch('touchMove', points);
  await touch('touchEnd');
};

test('moving the map changes the address that is saved', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'Calle Casa 10');
  await tap(page, 'Agregar dirección');
  await tap(page, 'Elegir en el mapa');
  await see(page, 'Seleccionar ubicación');
  await drag(page, 200);
  await tap(page, 'Seleccionar ubicación');
  await see(page, 'Buscando la dirección…', 'Calle sin nombre');
  await tap(page, 'Seleccionar ubicación');
  await page.getByPlaceholder('Calle y número').fill('Calle Nueva 3');
  await tap(page, 'Guardar dirección');
  await leave(page, 'Ubica tu dirección');
  const { direccion, latitude } = memberData('ana');
  assert.equal(direccion, 'Calle Nueva 3');
  assert.ok(Number(latitude) < 21.0075, 'the map was moved to the south');
});

test('an address lookup that failed on the map can be repeated', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'Calle Casa 10');
  await tap(page, 'Agregar dirección');
  await tap(page, 'Elegir en el mapa');
  await see(page, 'Seleccionar ubicación');
  shop.cloud.faults.add({ service: 'google', answer: 500 });
  await drag(page, 200);
  await tap(page, 'Aceptar');
  await see(page, 'No pudimos buscar la dirección');
  shop.cloud.faults.end();
  await tap(page, 'Seleccionar ubicación');
  await see(page, 'Calle sin nombre');
  await tap(page, 'Seleccionar ubicación');
  await see(page, 'Guardar dirección');
});

test('correcting a saved address on the map keeps what the member has typed', async () => {
  const casa = { direccion: 'Calle Casa 10', latitude: 21.008, longitude: -100.9956 };
  shop.cloud.database.set(dataPath('Direcciones/ana/Direcciones'), {
    casa: { ...casa, nombre: 'Casa', notes: 'Tocar el timbre', referencias: 'Portón azul' },
  });
  const page = await openHome(shop, 'ana');
  await tap(page, 'Calle Casa 10');
  await page.getByLabel('Editar', { exact: true }).last().tap();
  await page.getByPlaceholder('Ej. Casa').fill('Mi casa');
  await tap(page, 'Corregir en el mapa');
  await see(page, 'Seleccionar ubicación');
  await page.goBack();
  assert.equal(await page.getByPlaceholder('Ej. Casa').inputValue(), 'Mi casa');

  await tap(page, 'Corregir en el mapa');
  await see(page, 'Seleccionar ubicación', 'Calle Casa 10');
  await drag(page, 200);
  await see(page, 'Calle sin nombre');
  await tap(page, 'Seleccionar ubicación');
  await page.getByPlaceholder('Calle y número').fill('Calle Nueva 3');
  await page.getByPlaceholder('Notas, ej. tocar el timbre').fill('Tocar dos veces');
  await tap(page, 'Guardar dirección');
  await leave(page, 'Ubica tu dirección');
  await see(page, 'Editar dirección', 'Calle Nueva 3');
  assert.equal(memberData('ana').direccion_default, 'casa');
  const typed = ['Ej. Casa', 'Ej. tocar el timbre', 'Ej. portón azul, entre calles'];
  const texts = typed.map((hint) => page.getByPlaceholder(hint, { exact: true }).inputValue());
  assert.deepEqual(await Promise.all(texts), ['Mi casa', 'Tocar dos veces', 'Portón azul']);

  await tap(page, 'Guardar');
  await leave(page, 'Editar dirección');
  const { latitude, distancia, ...saved } = savedAddresses('ana').casa ?? {};
  assert.ok(Number(latitude) < 21.0075 && Number(distancia) > 0);
  assert.deepEqual(saved, {
    direccion: 'Calle Nueva 3',
    longitude: saved.longitude,
    nombre: 'Mi casa',
    notes: 'Tocar dos veces',
    referencias: 'Portón azul',
  });
  assert.equal(memberData('ana').direccion, 'Calle Nueva 3');
});

test('if the address lookup fails, a new member can search for another address or go back', async () => {
  const page = await shop.phone({
    geolocation: { latitude: 21.0922, longitude: -100.9952 },
    permissions: ['geolocation'],
  });
  const goBack = () => page.getByLabel('Volver', { exact: true }).last().tap();
  await signIn(page, 'nuevo');
  // makes two address lookups fail: one when the page opens, and one when the map stops moving
  shop.cloud.faults.add({ service: 'google', answer: 500, times: 2 });
  await tap(page, 'Usar mi ubicación');
  await tap(page, 'Aceptar');
  await tap(page, 'Aceptar');
  await see(page, 'No pudimos buscar la dirección');
  await tap(page, 'Buscar otra dirección');
  await see(page, 'Elegir sucursal');
  await goBack();
  await see(page, 'Confirma tu ubicación', 'Calle Oficina 10');
  await goBack();
  await see(page, '¿Dónde te entregamos?');
});

test('a new member who shares the location gets the nearest branch', async () => {
  const page = await shop.phone({
    geolocation: { latitude: 21.0922, longitude: -100.9952 },
    permissions: ['geolocation'],
  });
  await signIn(page, 'nuevo');
  await tap(page, 'Usar mi ubicación');
  await see(page, 'Calle Oficina 10');
  await tap(page, 'Confirmar ubicación');
  await see(page, 'Velmora Norte', '$27.50');
  assert.equal(memberData('nuevo').sucursal, '7125');
  await until(() => memberData('nuevo').brand === 'efectivo');
});
