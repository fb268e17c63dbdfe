import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { processes } from '../src/definition/processes';
import { buildSettings } from '../src/shell/buildSettings';

import {
  dataPath,
  memberPath,
  openMenu,
  openShopFor,
  see,
  signIn,
  signInAgain,
  startRefused,
  tap,
  until,
} from './shopper';
import { memberOf, type } from './signUp';

const shop = openShopFor('all');

async function openAccount(page: Page) {
  await see(page, 'Buscar productos', 'Ofertas de la semana');
  await openMenu(page);
  await tap(page, 'Mi cuenta');
  await see(page, 'Ver mi tarjeta');
}

test('a tap on the icon of the e-mail field focuses the field', async () => {
  const page = await shop.phone();
  await tap(page, 'Iniciar sesión');
  await page.getByRole('button', { name: 'Correo', exact: true }).tap();
  await page.locator('input[placeholder="Correo"]:focus').waitFor();
});

test('a phone keeps no data of a member who has logged out', async () => {
  const page = await shop.phone();
  await signIn(page, 'ana');
  await tap(page, 'LECHE ENTERA 1 L A');
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito', 'Buscar productos');
  await openAccount(page);
  await tap(page, 'Ana López');
  await type(page, 'Nombre completo', 'Ana López Ruiz');
  await type(page, 'Teléfono', '');
  await tap(page, 'Guardar');
  await see(page, 'Ana López Ruiz', 'ana@velmora.test');
  assert.equal(memberOf(shop, 'ana@velmora.test')?.phone, '0');

  await tap(page, 'Cerrar sesión');
  await see(page, 'Hola de nuevo');
  const typed = page
    .locator('input')
    .evaluateAll((all) =>
      (all as unknown as { value: string }[]).map(({ value }) => value).join(''),
    );
  assert.equal(await typed, '');
  const { origins } = await page.context().storageState();
  assert.doesNotMatch(JSON.stringify(origins), /LECHE|Ana|velmora\.test/);

  await type(page, 'Correo', 'bruno@velmora.test');
  await type(page, 'Contraseña', 'velmora1');
  await tap(page, 'Iniciar sesión');
  await openAccount(page);
  await see(page, 'Bruno Díaz');
});

test('a phone only receives the push messages of the member who is signed in', async () => {
  const { devices } = shop.cloud;
  const phones = (member: string) => devices.tokensOf(buildSettings.appId, member).length;
  const page = await shop.phone({ settings: { platformOS: 'android' } });
  await signIn(page, 'ana');
  await openAccount(page);
  await until(() => phones('ana') === 1);

  // Ana gets two push messages: one shows at once, the other waits until she returns to the app
  const [phone = ''] = devices.tokensOf(buildSettings.appId, 'ana');
  devices.send(phone, { title: 'Tu pedido va en camino', displayNotification: true });
  await see(page, 'Tu pedido va en camino');
  await page.evaluate(() =>
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true }),
  );
  devices.send(phone, { appProcessId: processes.openChat.id });
  const isStored = (id: string) => JSON.stringify(localStorage).includes(id);
  await page.waitForFunction(isStored, processes.openChat.id);

  await tap(page, 'Cerrar sesión');
  await see(page, 'Hola de nuevo');
  assert.equal(await page.getByText('Tu pedido va en camino').count(), 0);
  assert.equal(await page.evaluate(isStored, processes.openChat.id), false);
  await until(() => phones('ana') === 0);

  await signInAgain(page, 'beto');
  await until(() => phones('beto') === 1);
  assert.equal(phones('ana'), 0);

  // an expired session also stops the push messages
  await see(page, 'Para tu mascota');
  await startRefused(page);
  await until(() => phones('beto') === 0);
});

for (const isSaving of [false, true])
  test(`if another tab signs in another member, a tab ${isSaving ? 'that is saving' : 'at rest'} shows that member, too`, async () => {
    const older = await shop.phone();
    const newer = await older.context().newPage();
    await newer.goto(shop.cloud.url);
    await see(newer, 'Iniciar sesión');
    await older.bringToFront();
    await signIn(older, 'ana');
    await see(older, 'Buscar productos', 'Ofertas de la semana');
    await newer.bringToFront();
    await openAccount(newer);
    if (isSaving) {
      await older.bringToFront();
      await openAccount(older);
      await tap(older, memberOf(shop, 'ana@velmora.test')!.name);
      await type(older, 'Teléfono', '5512345678');
      shop.cloud.faults.add({ path: memberPath('ana/phone'), answer: 'silence', times: 1 });
      await tap(older, 'Guardar'); // fails after 15 seconds, with an alert that covers the page
      await newer.bringToFront();
    }
    await tap(newer, 'Cerrar sesión');
    await signInAgain(newer, 'bruno');
    await see(newer, 'Calle Lago 10');
    await see(older, 'Calle Lago 10', 'Ofertas de la semana');
    await older.bringToFront();
    await tap(older, 'LECHE ENTERA 1 L A');
    await see(older, 'Agregar');
    await older.context().close();
  });

test('a push message cannot change a member’s account', async () => {
  const ask = async (path: string, body: object, token = '') => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    const request = { method: 'POST', headers, body: JSON.stringify(body) };
    return (await fetch(`${shop.cloud.url}/${path}`, request)).json();
  };
  const signInPath = 'identitytoolkit.googleapis.com/v1/accounts:signInWithPassword';
  const password = 'velmora1';
  const { idToken } = await ask(signInPath, { email: 'rep-luis@velmora.test', password });
  const { appId, projectId } = buildSettings;
  const send = ({ id }: { id: string }, appProcessParams: object) => {
    const target = { projectId, appId, targetUserEmail: 'ana@velmora.test' };
    const data = { ...target, isOpenRemote: true, appProcessId: id, appProcessParams };
    return ask('project/us-central1/generateCloudMessage', { data }, idToken);
  };

  const page = await shop.phone();
  await signIn(page, 'ana');
  await see(page, 'Buscar productos', 'Ofertas de la semana');
  await until(() => shop.cloud.devices.tokensOf(appId, 'ana').length > 0);
  const before = memberOf(shop, 'ana@velmora.test');
  const place = { latitude: 21.0922, longitude: -100.9952, direccion: 'Calle Trampa 1' };
  await send(processes.updateAddress, { ...place, customData: 'ok' });
  await send(processes.setPaymentMethod, { brand: 'visa', 'id pago': 'src_beto' });
  await send(processes.logIn, { Email: 'bruno@velmora.test', Contraseña: password });
  await send(processes.openChat, { 'Negocio id': '7120', 'orden id': 'demo-entrega' });

  await page.getByPlaceholder('Escribe un mensaje').waitFor();
  // time in which the messages sent before `openChat` could change Ana's data
  await page.waitForTimeout(1000);
  assert.deepEqual(memberOf(shop, 'ana@velmora.test'), before);
  await page.goBack();
  await openAccount(page);
  await see(page, before?.name ?? '');
});

test('signing in to a deleted account shows that it is closed', async () => {
  const page = await shop.phone();
  await signIn(page, 'beto');
  await openAccount(page);
  await tap(page, 'Beto Ruiz');
  await tap(page, 'Eliminar mi cuenta');
  await tap(page, 'Eliminar');
  await see(page, 'Hola de nuevo');
  await type(page, 'Correo', 'beto@velmora.test');
  await type(page, 'Contraseña', 'velmora1');
  await tap(page, 'Iniciar sesión');
  await see(page, 'Cuenta eliminada', 'Tu cuenta está cerrada');
});

test('reading a notice increases its number of views by one', async () => {
  const page = await shop.phone();
  shop.cloud.database.set(dataPath('Notificaciones/aviso-1/Visualizaciones'), '7');
  await signIn(page, 'bruno');
  await openAccount(page);
  await tap(page, 'Avisos de hoy');
  await tap(page, 'Tu tarjeta club');
  await see(page, 'Regístrala en la app y acumula bonificaciones.', 'Ok');
  const counts = () =>
    Object.values(
      shop.cloud.database.read(dataPath('Notificaciones')) as Record<string, object>,
    ).map((notice) => (notice as { Visualizaciones: unknown }).Visualizaciones);
  await until(() => counts()[0] !== '7');
  assert.deepEqual(counts(), [8, 0]);
});

test('an update of the app is offered as soon as its link is stored, and can be postponed', async () => {
  const settings = { platformOS: 'android', newestBuildNumber: 'newer' };
  const page = await shop.phone({ settings });
  await tap(page, 'Iniciar sesión');
  await see(page, 'Hola de nuevo');
  shop.cloud.database.set(dataPath('Configuracion/0'), {
    'Link App Android Cliente': `${shop.cloud.url}/accounts`,
    'Force Android Cliente Update': false,
  });
  await see(page, 'Hay una versión nueva');
  const [store] = await Promise.all([page.waitForEvent('popup'), tap(page, 'Actualizar')]);
  assert.equal(store.url(), `${shop.cloud.url}/accounts`);
  await tap(page, 'Ahora no');
  await see(page, 'Buscar productos', 'Ofertas de la semana');
});

const keyboards: [name: string, open: (page: Page) => Promise<unknown>][] = [
  ['that shrinks the page', (page) => page.setViewportSize({ width: 320, height: 308 })],
  [
    'that covers part of the page, as on iPhones,',
    (page) =>
      page.evaluate(() => {
        Object.defineProperty(visualViewport, 'height', { value: 308 });
        visualViewport!.dispatchEvent(new Event('resize'));
      }),
  ],
];
for (const [name, open] of keyboards) {
  test(`an on-screen keyboard ${name} does not cover the password field and the sign-in button`, async () => {
    const page = await shop.phone({ viewport: { width: 320, height: 568 } });
    await tap(page, 'Iniciar sesión');
    await see(page, 'Hola de nuevo');
    await page.getByPlaceholder('Contraseña').tap();
    await open(page);
    await page.waitForFunction(() => {
      const isInSight = (node: Element | null | undefined) => {
        const { x, bottom } = node!.getBoundingClientRect();
        if (bottom > visualViewport!.height) return false;
        return node!.contains(document.elementFromPoint(x + 60, bottom - 4));
      };
      const buttons = [...document.querySelectorAll('[role="button"]')];
      const wayIn = buttons.filter(({ textContent }) => textContent === 'Iniciar sesión').at(-1);
      return isInSight(document.activeElement) && isInSight(wayIn);
    });
  });
}
