/** Draws the picture of the README from the built app: `npx tsx scripts/readmePicture.ts`. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Page } from 'playwright-core';

import { controlOf, openHome, openMenu, openShop, see, shown, tap } from '../e2e/shopper';
import { controls } from '../src/definition/controlIds';

const FILE = join(__dirname, '../docs/pages.jpg');
const WIDTH = 1280;

/** Yields the pages for the picture in the order of a purchase, from home to the order. */
async function* visitPages(page: Page) {
  yield page;
  for (const product of ['QUESO OAXACA', 'LECHE ENTERA 1 L A']) {
    await shown(page, product).tap();
    await see(page, 'Agregar');
    if (product === 'QUESO OAXACA') yield page;
    await tap(page, 'Agregar');
    await see(page, 'Agregado al carrito');
  }
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Continuar');
  yield page;
  await page.goBack();
  await openMenu(page);
  await tap(page, 'Mis pedidos');
  await page.getByText('Orden #').first().tap();
  await see(page, 'Solicitud');
  yield page;
}

async function main() {
  const shop = await openShop();
  const page = await openHome(shop, 'ana');
  const pictures: string[] = [];
  for await (const shownPage of visitPages(page)) {
    await shownPage.waitForTimeout(1500); // pictures fade in
    const picture = await shownPage.screenshot({ type: 'png' });
    pictures.push(`<img src="data:image/png;base64,${picture.toString('base64')}">`);
  }
  const sheet = await shop.browser.newPage({ viewport: { width: WIDTH, height: 720 } });
  await sheet.setContent(`<!doctype html><style>
    body { display: flex; align-items: flex-start; gap: 20px; margin: 0; padding: 20px; background: #e9eeeb }
    img { flex: 1; min-width: 0; border-radius: 20px }
  </style>${pictures.join('')}`);
  writeFileSync(FILE, await sheet.locator('body').screenshot({ type: 'jpeg', quality: 75 }));
  await shop.close();
}

void main();
