import type { Page } from 'playwright-core';

import { mediansOf, printFigure, repeat } from './shared/figures';
import { openSlowConnection } from './shared/slowConnection';
import {
  openBuiltShop,
  openPhone,
  openProduct,
  PRICE,
  timeUntil,
  visitFirst,
  visitTwice,
} from './shared/visits';

const VISITS = 7;
/** A slow mobile connection; its bandwidth equals 1.6 Mbit/s. */
const CONNECTION = { roundTrip: 150, bandwidth: 200 };
const TIMES_SLOWER = 4;
/** A text that the home page shows before the cloud has answered. */
const HOME = 'Buscar productos';

async function visitAgain(page: Page) {
  await page.reload({ waitUntil: 'commit' });
  const [home, prices] = await Promise.all([timeUntil(page, [HOME]), timeUntil(page, [PRICE])]);
  return { home, prices };
}

async function addToCart(page: Page) {
  const moved = timeUntil(page, [], true);
  await page
    .getByText(/^(Agregar|Actualizar)$/)
    .last()
    .tap();
  return moved;
}

async function measure() {
  const shop = await openBuiltShop();
  const connection = await openSlowConnection(shop.cloud.port, CONNECTION);
  const page = await openPhone(shop, connection.url);
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });

  const first = await repeat(VISITS, async () => ({ prices: await visitFirst(page) }));
  await visitTwice(page);
  const later = await repeat(VISITS, async () => ({
    ...(await visitAgain(page)),
    product: await openProduct(page),
    added: await addToCart(page),
  }));
  connection.close();
  await shop.close();

  const { home, prices, product, added } = mediansOf(later);
  const figure = (name: string, value: number, most: number) =>
    printFigure(`cheap phone: ${name}`, value, 'ms', `at most ${most}`);
  figure('home with prices, first visit', mediansOf(first).prices, 4000);
  figure('home with prices, later visits', prices, 1500);
  figure('home to be seen, later visits', home, 1200);
  figure('from a tap to the product', product, 200);
  figure('from "Agregar" to what moves first', added, 120);
}

void measure();
