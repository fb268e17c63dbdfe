import assert from 'node:assert/strict';
import { test } from 'node:test';

import { controls } from '../src/definition/controlIds';

import {
  addMilk,
  controlOf,
  customDataPath,
  dataPath,
  fromMenu,
  memberPath,
  newOrders,
  openHome,
  openShopFor,
  see,
  shown,
  signIn,
  tap,
  toConfirmation,
  type Entry,
} from './shopper';

const { deliveryOrder, home, notices } = controls;

const shop = openShopFor('each');
const read = (path: string) => shop.cloud.database.read(dataPath(path)) as Entry;
const change = (path: string, value: unknown) =>
  shop.cloud.database.set(dataPath(path), value as never);

/** Adds one invalid record of each kind, in front of the valid ones. */
function spoilStore() {
  const milk = read('Productos/750000000201');
  const coffee = { ...read('Productos/750000000104'), PRECIOOFERTA_7120: null };
  const { 'Time pedido': _, ...order } = read('Pedidos/demo-tienda');
  const notice = read('Notificaciones/aviso-1');
  const nowhere = `${shop.cloud.url}/pictures/nowhere.png`;
  change('Seccion_uno/SEC1/Productos', {
    a: 'CAFE',
    b: { Data: { ...coffee, DESCRIPCION: 'CAFE CON COMA', PRECIO_7120: '1,299.00' } },
    c: { Data: { ...milk, DESCRIPCION: 201, PRECIO_7120: '25' } },
  });
  change('Categorias Update/cat-1', { Nombre: 7, Imagen: nowhere });
  change('BannerDivision/root/Banner1', nowhere);
  change('Productos por categoria/MASCOTAS/Productos/750000000110/Precio', '1,299.00');
  change('Notificaciones/aviso-0', { ...notice, Titulo: 'Muy visto', Visualizaciones: 'muchas' });
  change('Favoritos/ana/Productos/PAN', { DESCRIPCION: 'PAN' });
  change('Pedidos/demo-entrega/latitude', 'junto al parque');
  change('Pedidos/sin-hora', { ...order, Folio: 'sin hora' });
  shop.cloud.database.set(`${memberPath('ana')}/phone`, 5512345678);
}

test('an invalid record affects nothing else, from the home page to a placed order', async () => {
  spoilStore();
  const page = await openHome(shop, 'ana');
  await see(page, '201', '7');
  const asked: string[] = [];
  page.on('websocket', (socket) =>
    socket.on('framesent', (sent) => asked.push(String(sent.payload))),
  );
  assert.equal(await page.getByText('CAFE CON COMA').count(), 0);
  const seePlaceholder = (id: string) =>
    page.locator(`[data-control-id$="${id}"]`).first().locator('[aria-hidden]').waitFor();
  await Promise.all([seePlaceholder(home.banner1), seePlaceholder(home.categoryPicture)]);

  await fromMenu('Categorías')(page);
  await see(page, 'Sin precio');
  await fromMenu('Mi cuenta')(page);
  await tap(page, 'Avisos de hoy');
  await tap(page, 'Muy visto');
  await tap(page, 'Ok');
  await controlOf(page, notices.item).tap();
  await tap(page, 'Ok');

  await page.reload();
  await see(page, 'Para tu mascota');
  await fromMenu('Favoritos')(page);
  await tap(page, 'Pan');
  await see(page, 'Producto no encontrado');
  await tap(page, 'Ok');

  await fromMenu('Mis pedidos')(page);
  await see(page, 'Orden # sin hora');
  const orders = await page.getByText('Orden #').allTextContents();
  assert.deepEqual([orders.length, orders.at(-1)], [4, 'Orden # sin hora']);
  await page.getByText('Orden #').first().tap();
  await see(page, 'Solicitud', '$345.00');
  await controlOf(page, deliveryOrder.chat).tap(); // fails if an alert covers the page

  await page.reload();
  await see(page, 'Para tu mascota');
  await addMilk(page);
  const [placed] = await newOrders(shop, async () => {
    await toConfirmation(page, '$80.00');
    await tap(page, 'Confirmar');
    await see(page, 'Nuevo');
  });
  assert.equal(placed?.Total, 80);

  const catalogue = `${dataPath('Productos')}"`;
  assert.ok(!asked.some((request) => request.includes(catalogue)), 'a page read all products');
});

test('a branch that no longer exists is not offered as the nearest one', async () => {
  change('Tiendas/7120', null);
  const page = await shop.phone({
    geolocation: { latitude: 21.008, longitude: -100.9956 },
    permissions: ['geolocation'],
  });
  await signIn(page, 'ana');
  await see(page, 'Tu sucursal ya no está disponible');
  await tap(page, 'Ok');
  await tap(page, 'Usar mi ubicación');
  await see(page, 'Calle Casa 10');
  await tap(page, 'Confirmar ubicación');
  await see(page, 'Velmora Norte', 'LECHE ENTERA 1 L A');
});

test('a member whose branch no longer exists can choose another one', async () => {
  shop.cloud.database.set(`${customDataPath('ana')}/sucursal`, '7999');
  change('Tiendas/8000', { sucursal: 'Sin clave' });
  const page = await shop.phone();
  await signIn(page, 'ana');
  await see(page, 'Tu sucursal ya no está disponible');
  await tap(page, 'Ok');
  await tap(page, 'Elegir sucursal');
  await shown(page, 'Velmora Lago').waitFor();
  await shown(page, 'Sin clave').waitFor({ state: 'hidden' });
  await tap(page, 'Velmora Norte');
  await tap(page, 'Si');
  await see(page, 'Velmora Norte', 'LECHE ENTERA 1 L A');
  assert.equal(await shown(page, '¿Dónde te entregamos?').count(), 0);
});
