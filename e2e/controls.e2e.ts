import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import type { PagesBench } from '../bench/pages/app';
import { buildPages, PAGES_FOLDER } from '../bench/pages/build';
import type { Control, Page as PageRecord } from '../src/definition/controlRecords';

import { openShop, openShopFor } from './shopper';

declare const bench: PagesBench;

const shop = openShopFor('all', () => {
  buildPages();
  return openShop([], PAGES_FOLDER);
});

const share = (value: number) => ({ unit: '%', value }) as const;
const text = (content: string): Control => ({ id: content, tag: 'text', text: content });

const self = (value: string) => ({ source: 'self', value });
const press = { element: self('Fin'), property: self('text'), data: self('Pulsado') };
const functions = { press: { function: 'modifyDOM', entryVars: press } };
const onPress = { id: 'evn_press', type: 'onPress' as const, process: ['press'] };

/** Draws a page with these controls and a last text, which tells a press. */
function draw(page: Page, ...controls: Control[]) {
  const all = [...controls, text('Fin')];
  const start: PageRecord = { id: 'page', tag: 'page', initialPage: true, controls: all };
  const definition = { pages: { page: start }, functions };
  return page.evaluate((given) => bench.open(given, 'Fin'), definition);
}

test('boxes that scroll have the width that they ask for', async () => {
  const page = await shop.phone();
  const inner = (name: string, width: number): Control => ({
    id: `${name} box`,
    tag: 'View',
    containerType: 'inner',
    style: { width: share(width), height: share(100) },
    controls: [text(name)],
  });
  await draw(page, {
    id: 'wrapper',
    tag: 'View',
    containerType: 'wrapper',
    scroll: { vertical: true },
    style: { width: share(100), height: share(50) },
    controls: [inner('Categorías', 25), inner('Productos', 50)],
  });
  const leftOf = async (name: string) => (await page.getByText(name).boundingBox())?.x;
  const widthOf = (name: string) =>
    page.getByText(name).evaluate((node) => node.parentElement?.clientWidth);
  assert.deepEqual([await widthOf('Categorías'), await widthOf('Productos')], [98, 195]);
  assert.equal(await leftOf('Productos'), 97.5);
});

test('a chart is as wide as the page that it stands on', async () => {
  const page = await shop.phone({ viewport: { width: 1200, height: 800 } });
  await draw(page, {
    id: 'chart',
    tag: 'graphicView',
    typeGraphic: 'barChart',
    data: [1, 2, 3],
    style: { width: share(100), height: { value: 200 } },
  });
  const chart = page.locator('svg').first();
  await chart.waitFor();
  assert.equal((await chart.boundingBox())?.width, 480);
});

test('a row of taps that begins with the page is heard in the end', async () => {
  const page = await shop.phone();
  await draw(page, { id: 'more', tag: 'button', text: 'Más', events: [onPress] });
  const { x = 0, y = 0 } = (await page.getByText('Más').boundingBox()) ?? {};
  for (let tap = 0; tap < 7; tap += 1) {
    await page.touchscreen.tap(x + 1, y + 1);
    await page.waitForTimeout(100);
  }
  await page.getByText('Pulsado').waitFor({ timeout: 1000 });
});

test('a drawing shows whatever its server calls it', async () => {
  const page = await shop.phone();
  const src = `${shop.cloud.url}/drawing`;
  const body = '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"></svg>';
  await page.route(src, (route) => route.fulfill({ body, contentType: 'text/plain' }));
  const style = { width: { value: 80 }, height: { value: 40 } };
  await draw(page, { id: 'logo', tag: 'image', sourceType: 'svg', src, style });
  await page.waitForFunction(() =>
    [...document.images].some(({ naturalWidth }) => naturalWidth === 40),
  );
});
