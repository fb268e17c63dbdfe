import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { BrowserContextOptions, Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';
import { processes } from '../src/definition/processes';
import { buildSettings } from '../src/shell/buildSettings';

import { openPhone } from './phoneConnection';
import {
  controlOf,
  dataPath,
  hangOnce,
  leave,
  middleOf,
  openHome,
  openMenu,
  openShopFor,
  see,
  signIn,
  tap,
  tapInRow,
  tapQuickly,
  until,
  zoneAt,
} from './shopper';

const { deliveryOrder, home, rating } = controls;
const { appId, projectId } = buildSettings;

const shop = openShopFor('each');

type Saved = Record<string, unknown>;
const read = (path: string) => shop.cloud.database.read(dataPath(path)) as Saved;
const post = (path: string, body: object) =>
  fetch(`${shop.cloud.url}/_cloud/${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
/** Simulates one step of the store's or the driver's work. */
const work = (step: string, more: object = {}) => post('orders/demo-entrega', { step, ...more });

const openOrders = async (member: string, options: BrowserContextOptions = {}) => {
  const page = await openHome(shop, member, options);
  await openMenu(page);
  await tap(page, 'Mis pedidos');
  return page;
};
const orderNumbers = (page: Page) => page.getByText('Orden #').allTextContents();
const badge = (page: Page) => controlOf(page, deliveryOrder.chat);
const showsBadge = (page: Page, count: string) =>
  badge(page).getByText(count, { exact: true }).waitFor();
const send = async (page: Page, text: string) => {
  await page.getByPlaceholder('Escribe un mensaje').last().fill(text);
  await tap(page, 'Enviar');
};
const pushes = () => shop.cloud.log.entries.filter(({ service }) => service === 'push');

test('an order page updates live, and its chat messages reach the right people', async () => {
  const page = await openOrders('ana');
  await see(page, '$345.00', '$150.00');
  const folios = ['demo-entrega', 'demo-tienda', 'demo-hecho'].map(
    (id) => `Orden # ${String(read(`Pedidos/${id}`).Folio)}`,
  );
  assert.deepEqual(await orderNumbers(page), folios);

  await tap(page, folios[0]!);
  await see(
    page,
    'Solicitud',
    'Velmora Centro',
    'efectivo',
    '$345.00',
    '$45.00',
    'Leche Entera 1 L A',
  );
  assert.equal(await controlOf(page, deliveryOrder.inProcess).textContent(), '-');
  const pin = page.locator('.leaflet-marker-icon').first();
  const pinTop = async () => Math.round((await pin.boundingBox())!.y);
  const top = await pinTop();
  await work('stage');
  await see(page, 'En proceso');
  await controlOf(page, deliveryOrder.inProcess)
    .getByText(/^\d\d-\d\d-\d{4} \d\d:\d\d:\d\d$/)
    .waitFor();

  // three messages at the same time must each be counted once
  await showsBadge(page, '2');
  await Promise.all(
    [1, 2, 3].map((text) => work('message', { text: `Hola ${text}`, from: 'driver' })),
  );
  await showsBadge(
    page,
    String(
      2 + Object.keys(read('Pedidos/demo-entrega')['Chat usuario repartidor'] as Saved).length,
    ),
  );
  await page.waitForTimeout(600); // an update that moved the map would take this long
  assert.equal(await pinTop(), top);

  await badge(page).tap();
  await see(page, 'Hola Ana, recibimos tu pedido.', 'Velmora Centro');
  await send(page, '¿Traen bolsas?');
  await see(page, '¿Traen bolsas?');
  await page.goBack();
  await work('driver');
  await work('stage');
  await see(page, 'En ruta');

  await badge(page).tap();
  await see(page, 'Luis Mora', 'Hola 1');
  const field = page.getByPlaceholder('Escribe un mensaje').last();
  await field.press('Enter'); // sends nothing, because the field is empty
  await field.fill('Aquí espero');
  await field.press('Enter');
  await see(page, 'Aquí espero');
  await field.and(page.locator(':focus')).waitFor(); // so that the next message can be typed
  await until(() => pushes().length > 2);
  const order = read('Pedidos/demo-entrega');
  const messages = (chat: string) =>
    Object.values(order[chat] as Record<string, Saved>).map(({ Sender, Leido }) => [Sender, Leido]);
  assert.deepEqual(messages('Chat usuario restaurante'), [
    ['adm-centro', true],
    ['adm-centro', true],
    ['ana', false],
  ]);
  assert.deepEqual(messages('Chat usuario repartidor').slice(-2), [
    ['rep-luis', true],
    ['ana', false],
  ]);
  assert.deepEqual(
    pushes()
      .map(({ receivers }) => String(receivers))
      .sort(),
    ['adm-centro', 'adm-root', 'rep-luis'],
  );
});

test('a chat message belongs to its order, even if the shopper leaves the chat at once', async () => {
  const { page, change } = await openPhone(shop);
  await signIn(page, 'ana');
  await openMenu(page);
  await tap(page, 'Mis pedidos');
  const openChat = async (order: number) => {
    await page.getByText('Orden #').nth(order).tap();
    await see(page, 'Folio');
    await page.getByLabel('Chat', { exact: true }).last().tap();
  };
  await openChat(0);
  await see(page, 'Hola Ana, recibimos tu pedido.');
  await change({ databaseDelay: 300 });
  await send(page, '¿Traen bolsas?');
  await page.goBack();
  await page.goBack();
  await until(() => pushes().length === 2);
  const orders = pushes().map(
    ({ notificationParams }) =>
      (notificationParams as Record<string, Saved>).appProcessParams?.['orden id'],
  );
  assert.deepEqual(orders, ['demo-entrega', 'demo-entrega']);

  await openChat(0);
  await see(page, '¿Traen bolsas?');
  shop.cloud.faults.add({ path: dataPath('Pedidos/demo-entrega'), times: 1 });
  await change({ databaseDelay: 3000 });
  await send(page, 'Sin cebolla');
  await page.goBack();
  await see(page, 'No pudimos enviar tu mensaje', 'Sin cebolla');
  await change({ databaseDelay: 0 });
  await tap(page, 'Ok');
  await page.goBack();
  await openChat(1);
  assert.equal(await page.getByPlaceholder('Escribe un mensaje').last().inputValue(), '');
});

test('chat messages that could not be sent return to the field in their original order', async () => {
  const page = await openOrders('ana');
  await page.getByText('Orden #').first().tap();
  await showsBadge(page, '2');
  await badge(page).tap();
  await see(page, 'Hola Ana, recibimos tu pedido.');
  await page.context().setOffline(true);
  for (const text of ['Sin cebolla', 'ni ajo,', 'por favor']) {
    await send(page, text);
    await page.waitForTimeout(1100); // a faster tap would count as a double tap
  }
  const field = page.getByPlaceholder('Escribe un mensaje');
  await until(async () => (await page.getByText('Ok', { exact: true }).count()) === 3);
  for (let taps = 0; taps < 3; taps++) await tap(page, 'Ok');
  assert.equal(await field.inputValue(), 'Sin cebolla ni ajo, por favor');
});

test('a refused chat message stays in the field, so that it can be sent again', async () => {
  const page = await openOrders('ana');
  await page.getByText('Orden #').first().tap();
  await showsBadge(page, '2');
  await badge(page).tap();
  await see(page, 'Hola Ana, recibimos tu pedido.');
  shop.cloud.faults.add({
    path: dataPath('Pedidos/demo-entrega/Chat usuario restaurante'),
    times: 1,
  });
  await send(page, 'Sin cebolla');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  assert.equal(await page.getByPlaceholder('Escribe un mensaje').inputValue(), 'Sin cebolla');
  assert.deepEqual(pushes(), []);
});

test('a push message opens its chat unless it is on top, and each chat keeps its own draft', async () => {
  const page = await openOrders('ana');
  await page.getByText('Orden #').first().tap();
  await showsBadge(page, '2');
  await badge(page).tap();
  await see(page, 'Hola Ana, recibimos tu pedido.');
  const { devices } = shop.cloud;
  await until(() => devices.tokensOf(appId, 'ana').length > 0);
  const writes = async (from: 'store' | 'driver', text: string) => {
    await work('message', { from, text });
    devices.send(devices.tokensOf(appId, 'ana')[0]!, {
      appId,
      projectId,
      isOpenRemote: true,
      appProcessId: processes.openChat.id,
      appProcessParams: {
        'Negocio id': '7120',
        'Repartidor id': from === 'driver' && 'rep-luis',
        'orden id': 'demo-entrega',
      },
    });
    await see(page, text);
  };
  const fields = page.getByPlaceholder('Escribe un mensaje');
  await fields.fill('La leche, light');
  await writes('store', '¿Sigues ahí?');
  await writes('driver', 'Voy en camino');
  assert.equal(await fields.count(), 2);
  await fields.last().fill('Portón azul');
  await writes('store', 'Solo hay entera');
  const holds = async (chats: number, text: string) => {
    await until(async () => (await fields.count()) === chats);
    await until(async () => (await fields.last().inputValue()) === text);
  };
  await holds(3, 'La leche, light');
  await page.goBack();
  await holds(2, 'Portón azul');
  await page.goBack();
  await holds(1, 'La leche, light');
});

test('an order page offers help, opens its products and can order them again', async () => {
  const page = await openOrders('ana');
  await page.getByText('Orden #').first().tap();
  await see(page, 'Solicitud');
  await page.context().route('https://wa.me/**', (route) => route.fulfill({ body: 'chat' }));
  const [chat] = await Promise.all([page.context().waitForEvent('page'), tap(page, 'Ayuda')]);
  const link = new URL(chat.url());
  assert.equal(link.pathname, '/525500007120');
  assert.equal(
    link.searchParams.get('text'),
    `Hola, necesito ayuda con mi pedido con folio ${String(read('Pedidos/demo-entrega').Folio)}`,
  );
  await chat.close();

  await tap(page, 'Leche Entera 1 L A');
  await see(page, 'LECHE ENTERA 1 L A', 'Agregar');
  await page.goBack();
  await leave(page, 'Agregar');
  await tapQuickly(page, 'Volver a pedir', 2); // the second tap must not replace the toast
  await see(page, 'Agregado al carrito');
  await page.goBack();
  await openMenu(page);
  await tap(page, 'Inicio');
  await controlOf(page, home.cart).getByText('2', { exact: true }).waitFor();
  await controlOf(page, home.cart).tap();
  await see(page, '$300.00', '$345.00');
});

test('an order placed after opening hours tells once when the store will handle it', async () => {
  const page = await openOrders('ana', { timezoneId: zoneAt(20) });
  await page.getByText('Orden #').first().tap();
  await tap(page, 'Volver a pedir');
  await see(page, 'Agregado al carrito');
  await page.goBack();
  await openMenu(page);
  await tap(page, 'Inicio');
  await controlOf(page, home.cart).tap();
  await see(page, '$345.00');
  await tap(page, 'Continuar');
  await see(page, 'Entrega dentro de 2 horas');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido', '$345.00');
  await tap(page, 'Confirmar');
  await see(page, 'Solicitud fuera del horario');
  await tap(page, 'Ok');

  assert.equal((await orderNumbers(page)).length, 4);
  await page.getByText('Orden #').first().tap();
  await see(page, 'Solicitud');
  await page.goBack();
  await see(page, 'Mis pedidos');
  await page.waitForTimeout(500);
  assert.equal(await page.getByText('Solicitud fuera del horario').count(), 0);
});

test('a pickup order shows its branch, and an empty list of orders leads to the shop', async () => {
  const page = await openOrders('ana');
  await page.getByText('Orden #').nth(1).tap();
  await see(page, 'Recoge en tienda', '$150.00', 'DESPENSA BASICA');
  await tap(page, 'Avenida Centro 1');
  await see(page, 'Tu tienda', '+52 55 0000 7120');

  const other = await openOrders('beto');
  await see(other, 'Aún no tienes pedidos');
  await tap(other, 'Ir a comprar');
  await see(other, 'Para tu mascota');
});

test('a double tap on a busy phone sends a chat message, but no empty one after it', async () => {
  const page = await openOrders('ana');
  await page.getByText('Orden #').first().tap();
  await see(page, 'Solicitud');
  await controlOf(page, deliveryOrder.chat).tap();
  await page.getByPlaceholder('Escribe un mensaje').last().fill('Gracias');
  const button = page.getByRole('button', { name: 'Enviar' }).last();
  const place = await middleOf(button);
  const texts = () =>
    Object.values(read('Pedidos/demo-entrega')['Chat usuario restaurante'] as Saved).map(
      (message) => (message as Saved).Mensaje,
    );
  const before = texts();
  await hangOnce(page, 1500);
  await tapInRow(page, place, 2, 150);
  await send(page, 'Adiós');
  await until(() => texts().includes('Adiós'));
  assert.deepEqual(texts(), [...before, 'Gracias', 'Adiós']);
});

test('a completed order asks for a rating until one has been stored', async () => {
  const page = await openOrders('ana');
  await work('complete');
  const before = read('Pedidos Completados/demo-entrega');
  await page.reload();
  await see(page, '¿Cómo te fue con tu pedido?', 'Luis Mora');
  await tap(page, 'Enviar');
  await see(page, 'Debes agregar una calificación');
  await tap(page, 'Ok');

  const stars = controlOf(page, rating.stars).getByRole('button');
  await stars.nth(3).tap();
  await stars.nth(1).tap();
  await page.getByPlaceholder('Comentario (opcional)').fill('Llegó tarde');
  shop.cloud.faults.add({ path: dataPath('Pedidos Completados/demo-entrega'), times: 1 });
  await tap(page, 'Enviar');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Ok');
  assert.deepEqual(read('Calificaciones pendientes/demo-entrega'), { Cliente: 'ana' });

  await tap(page, 'Enviar');
  await page.getByText('Luis Mora').waitFor({ state: 'detached' });
  await see(page, 'Para tu mascota', 'Gracias por tu calificación');
  assert.deepEqual(read('Calificaciones pendientes/demo-entrega'), { Cliente: false });
  assert.deepEqual(read('Pedidos Completados/demo-entrega'), {
    ...before,
    'Cliente calificacion': '2',
    'Cliente comentarios': 'Llegó tarde',
  });
});
