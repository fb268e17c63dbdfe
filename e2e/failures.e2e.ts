import { after, before, test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import { controlOf, dataPath, openHome, openMenu, openShop, see, tap, type Shop } from './shopper';

let shop: Shop;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

const { deliveryOrder, home } = controls;

const byMenu = (entry: string) => async (page: Page) => {
  await openMenu(page);
  await tap(page, entry);
};
const openMember = async (page: Page) => {
  await byMenu('Mi cuenta')(page);
  await see(page, 'Ver mi tarjeta');
};
const openOrders = async (page: Page) => {
  await byMenu('Mis pedidos')(page);
  await see(page, '$150.00');
};
const openOrder = async (page: Page) => {
  await openOrders(page);
  await page.getByText('Orden #').first().tap();
  await see(page, 'Solicitud');
};

interface PageWithData {
  /** To the page from which it is opened, and back to which it must lead. */
  from?: (page: Page) => Promise<unknown>;
  open: (page: Page) => Promise<unknown>;
  /** Its place in the database. */
  reads: string;
  /** The home page reads it too, and the phone remembers it. */
  isRemembered?: true;
  shows: string;
  /** Stands on the page that it was opened from; pages of the menu that begin anew have none. */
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
    shows: 'Ubicaciones guardadas',
    before: 'Para tu mascota',
  },
  Sucursales: {
    open: byMenu('Sucursales'),
    reads: 'Tiendas',
    shows: 'Velmora Norte',
    before: 'Para tu mascota',
  },
  Categorías: {
    open: byMenu('Categorías'),
    reads: 'Categorias Update',
    isRemembered: true,
    shows: 'MASCOTAS',
    before: 'Para tu mascota',
  },
  Favoritos: {
    open: byMenu('Favoritos'),
    reads: 'Favoritos',
    shows: 'Aún no tienes favoritos',
    before: 'Para tu mascota',
  },
  'Mis pedidos': { open: byMenu('Mis pedidos'), reads: 'Pedidos', shows: '$150.00' },
  'an order to deliver': {
    from: openOrders,
    open: (page) => page.getByText('Orden #').first().tap(),
    reads: 'Pedidos',
    shows: 'Leche Entera 1 L A',
    before: 'Mis pedidos',
  },
  'an order to pick up': {
    from: openOrders,
    open: (page) => page.getByText('Orden #').nth(1).tap(),
    reads: 'Pedidos',
    shows: 'Recoge en tienda',
    before: 'Mis pedidos',
  },
  'the chat of an order': {
    from: openOrder,
    open: (page) => controlOf(page, deliveryOrder.chat).tap(),
    reads: 'Pedidos',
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

for (const [name, { from, open, reads, isRemembered, shows, before }] of Object.entries(pages)) {
  test(`${name}: a refused reading is asked for again, and the way back stays`, async () => {
    const refuse = () => shop.cloud.faults.order({ path: dataPath(reads), reads: true });
    if (isRemembered) refuse();
    const page = await openHome(shop, 'ana');
    await from?.(page);
    if (!isRemembered) refuse();
    await open(page);
    await see(page, 'No pudimos cargar esto');
    await tap(page, 'Reintentar');
    await see(page, 'No pudimos cargar esto');
    shop.cloud.faults.end();
    await tap(page, 'Reintentar');
    await see(page, shows);
    await page.getByText('No pudimos cargar esto').last().waitFor({ state: 'hidden' });
    if (before) {
      await page.goBack();
      await page.getByText(shows).last().waitFor({ state: 'hidden' });
      await see(page, before);
    }
    await page.context().close();
  });
}
