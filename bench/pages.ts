import { spawnSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import type { Page } from 'playwright-core';

import { openShop } from '../e2e/shopper';

import type { PagesBench } from './pages/app';
import { products100, ROWS, shelf } from './pages/definitions';

declare const bench: PagesBench;

const FOLDER = path.join(__dirname, '..', 'dist', 'bench');
const INDEX = `<!doctype html><style>html, body, #root { height: 100%; margin: 0; display: flex; flex: 1 }</style>
<meta name="viewport" content="width=device-width" />
<head></head><div id="root"></div><script src="/pages.js"></script>`;

/** The pages of `pages/app.tsx`, packed like the app itself. */
function buildPages() {
  mkdirSync(FOLDER, { recursive: true });
  writeFileSync(path.join(FOLDER, 'index.html'), INDEX);
  const entry = ['--entry-file', 'bench/pages/app.tsx', '--platform', 'web', '--dev', 'false'];
  const output = ['--bundle-output', path.join(FOLDER, 'pages.js')];
  const { status, stderr } = spawnSync('expo', ['export:embed', ...entry, ...output], {
    env: { ...process.env, EXPO_NO_TELEMETRY: '1' },
    encoding: 'utf8',
  });
  if (status !== 0) throw new Error(`The pages could not be packed: ${stderr}`);
}

const median = (numbers: number[]) =>
  numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)]!;
const print = (name: string, value: number, unit: string, goal = '') =>
  console.log([`pages: ${name}`, value.toFixed(1), unit, goal].join('\t'));

async function repeat<T>(times: number, run: () => Promise<T>) {
  const results: T[] = [];
  for (let turn = 0; turn < times; turn++) results.push(await run());
  return results;
}

/** A page's first drawing is the browser's first of its kind too: each begins on a new page. */
async function measureDrawing(page: Page) {
  const lastText = `Producto ${ROWS - 1}`;
  const times = await repeat(15, async () => {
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
  const ours = median(times.map((pair) => pair.ours));
  const byHand = median(times.map((pair) => pair.byHand));
  print('first drawing of 300 controls', ours, 'ms');
  print('the same page by hand', byHand, 'ms');
  print('ours against it', ours / byHand, 'times', 'at most 2');
}

async function measureTap(page: Page) {
  const presses = await repeat(9, async () => {
    await page.evaluate((shelf) => bench.open(shelf, 'Producto', true), shelf);
    const pressed = page.evaluate(() => bench.press('Cambiado'));
    await page.getByText('Cambiar').tap();
    return pressed;
  });
  const goal = 'at most 2';
  print('frames until a tap shows', median(presses.map(({ frames }) => frames)), 'frames', goal);
  print('components that a tap redraws', median(presses.map(({ drawn }) => drawn)), '', '1');
}

async function measureList(page: Page) {
  const session = await page.context().newCDPSession(page);
  const fills = await repeat(9, async () => {
    await page.evaluate((definition) => bench.open(definition, 'Vacío'), products100);
    const pressed = page.evaluate(() => bench.press('Leche Entera 9', 'Lleno'));
    await page.getByText('Llenar').tap();
    const { times } = await pressed;
    const late = page.evaluate(() => bench.watchFrames(2000));
    const gesture = { x: 195, y: 600, yDistance: -4000, speed: 2000 };
    await session.send('Input.synthesizeScrollGesture', gesture);
    return [...times, (await late) * 100];
  });
  const [first, all, late] = [0, 1, 2].map((at) => median(fills.map((fill) => fill[at]!)));
  print('first ten of 100 products', first!, 'ms', 'below 100');
  print('all 100 products', all!, 'ms', 'below 400');
  print('late frames while they scroll', late!, '%', 'at most 5');
}

async function measure() {
  buildPages();
  const shop = await openShop([], FOLDER);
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
