import { describe, test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { openPhone } from './phoneConnection';
import {
  controlOf,
  dataPath,
  fromMenu,
  openHome,
  openShopFor,
  see,
  signIn,
  tap,
  until,
} from './shopper';

const shop = openShopFor('all');

const { deliveryOrder, home } = controls;

const openMember = async (page: Page) => {
  await fromMenu('Mi cuenta')(page);
  await see(page, 'Ver mi tarjeta');
};
const openOrders = async (page: Page) => {
  await fromMenu('Mis pedidos')(page);
  await see(page, '$150.00');
};
const openOrder = async (page: Page) => {
  await openOrders(page);
  await page.getByText('Orden #').first().tap();
  await see(page, 'Solicitud');
};

interface PageWithData {
  /** Goes to the page that opens this one. Going back must lead there again. */
  from?: (page: Page) => Promise<unknown>;
  open: (page: Page) => Promise<unknown>;
  /** The path in the database that the page reads. */
  reads: string;
  /** The phone already has this data in its cache, because the home page reads it, too. */
  isRemembered?: true;
  /** The page shows its data as soon as it arrives, without a tap on "Reintentar". */
  isLive?: true;
  shows: string;
  /** A text that shows after going back. Absent if the page has replaced all other pages. */
  before?: string;
}

const pages: Record<string, PageWithData> = {
  'Avisos de hoy': {
    from: openMember,
    open: (page) => tap(page, 'Avisos de hoy'),
    reads: 'Notificaciones',
    shows: 'Frescura de la semana',
    before: 'Ver mi tarjeta',
  },
  Direcciones: {
    open: (page) => controlOf(page, home.address).tap(),
    reads: 'Direcciones',
    isLive: true,
    shows: 'Ubicaciones guardadas',
    before: 'Para tu mascota',
  },
  Sucursales: {
    open: fromMenu('Sucursales'),
    reads: 'Tiendas',
    shows: 'Velmora Norte',
    before: 'Para tu mascota',
  },
  Categorías: {
    open: fromMenu('Categorías'),
    reads: 'Categorias Update',
    isRemembered: true,
    shows: 'MASCOTAS',
    // a category: the home page failed to load them, too, but shows them after the retry
    before: 'LACTEOS',
  },
  Favoritos: {
    open: fromMenu('Favoritos'),
    reads: 'Favoritos',
    isLive: true,
    shows: 'Aún no tienes favoritos',
    before: 'Para tu mascota',
  },
  'Mis pedidos': { open: fromMenu('Mis pedidos'), reads: 'Pedidos', shows: '$150.00' },
  'an order to deliver': {
    from: openOrders,
    open: (page) => page.getByText('Orden #').first().tap(),
    reads: 'Pedidos',
    isLive: true,
    shows: 'Leche Entera 1 L A',
    before: 'Mis pedidos',
  },
  'an order to pick up': {
    from: openOrders,
    open: (page) => page.getByText('Orden #').nth(1).tap(),
    reads: 'Pedidos',
    isLive: true,
    shows: 'Recoge en tienda',
    before: 'Mis pedidos',
  },
  'the chat of an order': {
    from: openOrder,
    open: (page) => controlOf(page, deliveryOrder.chat).tap(),
    reads: 'Pedidos',
    isLive: true,
    shows: 'Hola Ana, recibimos tu pedido.',
    before: 'Volver a pedir',
  },
  'the store of an order': {
    from: async (page) => {
      await openOrders(page);
      await page.getByText('Orden #').nth(1).tap();
      await see(page, 'Te esperamos en');
    },
    open: (page) => tap(page, 'Te esperamos en'),
    reads: 'Tiendas',
    shows: 'Llamar',
    before: 'Te esperamos en',
  },
};

const FAILED = 'No pudimos cargar esto';

async function expectDataAndWayBack(
  page: Page,
  { shows, before }: Pick<PageWithData, 'shows' | 'before'>,
) {
  await see(page, shows);
  await page.getByText(FAILED).last().waitFor({ state: 'hidden' });
  if (before) {
    await page.goBack();
    await page.getByText(shows).last().waitFor({ state: 'hidden' });
    await see(page, before);
  }
}

const refusals = () => shop.cloud.log.entries.filter(({ refused }) => refused).length;

for (const [name, data] of Object.entries(pages)) {
  test(`${name}: data that failed to load can be loaded again, and going back still works`, async () => {
    const refuse = () => shop.cloud.faults.add({ path: dataPath(data.reads), reads: true });
    if (data.isRemembered) refuse();
    const page = await openHome(shop, 'ana');
    await data.from?.(page);
    if (!data.isRemembered) refuse();
    await data.open(page);
    await see(page, FAILED);
    const before = refusals();
    await tap(page, 'Reintentar');
    await until(() => refusals() > before);
    await see(page, FAILED);
    shop.cloud.faults.end();
    await tap(page, 'Reintentar');
    await expectDataAndWayBack(page, data);
    await page.context().close();
  });
}

test('Método de pago: cards that failed to load can be loaded again', async () => {
  const page = await openHome(shop, 'beto');
  await openMember(page);
  shop.cloud.faults.add({ service: 'conekta', answer: 500 });
  await tap(page, 'Método de pago');
  await see(page, 'No se pudieron listar las tarjetas');
  await tap(page, 'Ok');
  await see(page, FAILED);
  shop.cloud.faults.end();
  await tap(page, 'Reintentar');
  await expectDataAndWayBack(page, {
    shows: '**** **** **** **** 4242',
    before: 'Ver mi tarjeta',
  });
  await page.context().close();
});

test('guests who are asked to sign in can go back to the shop', async () => {
  const page = await shop.phone({ settings: { marksControls: true, platformOS: 'ios' } });
  await tap(page, 'Iniciar sesión');
  await tap(page, 'Continuar como invitado');
  await tap(page, 'Elegir sucursal');
  await tap(page, 'Velmora Norte');
  await tap(page, 'Si');
  await see(page, 'Para tu mascota');
  const openCart = () => controlOf(page, home.cart).tap();
  for (const ask of [openCart, fromMenu('Mis pedidos'), fromMenu('Favoritos')]) {
    await ask(page);
    await see(page, 'Hola de nuevo');
    await page.getByLabel('Volver', { exact: true }).last().tap();
    await see(page, 'Para tu mascota', 'Velmora Norte');
  }
});

// in parallel on several phones, because each test waits for a timeout
describe('on a connection that is open but dead', { concurrency: 5 }, () => {
  for (const [name, data] of Object.entries(pages)) {
    if (data.isRemembered) continue;
    test(`${name} shows an error, and its data as soon as the connection is back`, async () => {
      const { page, change } = await openPhone(shop);
      await signIn(page, 'ana');
      await see(page, 'Para tu mascota');
      await data.from?.(page);
      await change('silent');
      await data.open(page);
      await see(page, FAILED, 'No hay conexión a internet');
      await change('good');
      if (!data.isLive) await tap(page, 'Reintentar');
      await expectDataAndWayBack(page, data);
      await page.context().close();
    });
  }
});
