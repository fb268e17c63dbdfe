import type { Page } from 'playwright-core';

import { openShop } from '../e2e/shopper';

import type { PagesBench } from './pages/app';
import { buildPages, PAGES_FOLDER } from './pages/build';
import { products100, ROWS, shelf } from './pages/definitions';
import { mediansOf, printFigure, repeat } from './shared/figures';

declare const bench: PagesBench;

/** Reloads the page before each run: in a shopper's browser, the first render is cold, too. */
async function measureDrawing(page: Page) {
  const lastText = `Producto ${ROWS - 1}`;
  const drawings = await repeat(15, async () => {
    await page.reload();
    const ours = await page.evaluate(({ shelf, lastText }) => bench.open(shelf, lastText), {
      shelf,
      lastText,
    });
    await page.reload();
    const byHand = await page.evaluate(({ rows, lastText }) => bench.openByHand(rows, lastText), {
      rows: ROWS,
      lastText,
    });
    return { ours, byHand };
  });
  const { ours, byHand } = mediansOf(drawings);
  printFigure('pages: first drawing of 300 controls', ours, 'ms');
  printFigure('pages: the same page by hand', byHand, 'ms');
  printFigure('pages: ours against it', ours / byHand, 'times', 'at most 2');
}

async function measureTap(page: Page) {
  const presses = await repeat(9, async () => {
    await page.evaluate((shelf) => bench.open(shelf, 'Producto', true), shelf);
    const pressed = page.evaluate(() => bench.press('Cambiado'));
    await page.getByText('Cambiar').tap();
    const { frames, drawn } = await pressed;
    return { frames, drawn };
  });
  const { frames, drawn } = mediansOf(presses);
  printFigure('pages: frames until a tap shows', frames, 'frames', 'at most 2');
  printFigure('pages: components that a tap redraws', drawn, '', '1');
}

async function measureList(page: Page) {
  const session = await page.context().newCDPSession(page);
  const fills = await repeat(9, async () => {
    await page.evaluate((definition) => bench.open(definition, 'Vacío'), products100);
    const pressed = page.evaluate(() => bench.press('Leche Entera 9', 'Lleno'));
    await page.getByText('Llenar').tap();
    const [first, all] = (await pressed).times;
    const lateShare = page.evaluate(() => bench.watchFrames(2000));
    const gesture = { x: 195, y: 600, yDistance: -4000, speed: 2000 };
    await session.send('Input.synthesizeScrollGesture', gesture);
    return { first: first!, all: all!, late: (await lateShare) * 100 };
  });
  const { first, all, late } = mediansOf(fills);
  printFigure('pages: first ten of 100 products', first, 'ms', 'below 100');
  printFigure('pages: all 100 products', all, 'ms', 'below 400');
  printFigure('pages: late frames while they scroll', late, '%', 'at most 5');
}

async function measure() {
  buildPages();
  const shop = await openShop([], PAGES_FOLDER);
  try {
    const page = await shop.phone();
    await measureDrawing(page);
    await measureTap(page);
    await measureList(page);
  } finally {
    await shop.close();
  }
}

void measure();
