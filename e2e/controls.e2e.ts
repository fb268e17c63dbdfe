import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import type { PagesBench } from '../bench/pages/app';
import { buildPages, PAGES_FOLDER } from '../bench/pages/build';
import type { Control, Page as PageRecord } from '../src/definition/controlRecords';

import { finger, openShop, openShopFor, until } from './shopper';

declare const bench: PagesBench;

const shop = openShopFor('all', () => {
  buildPages();
  return openShop([], PAGES_FOLDER);
});

const share = (value: number) => ({ unit: '%', value }) as const;
const text = (content: string): Control => ({ id: content, tag: 'text', text: content });
/** Returns boxes whose texts are the word and a number from 0, such as "Pieza 0". */
const boxes = (word: string, length: number, style: Control['style']) =>
  Array.from({ length }, (_, place): Control => {
    const name = `${word} ${place}`;
    return { id: `box of ${name}`, tag: 'View', style, controls: [text(name)] };
  });

const self = (value: unknown) => ({ source: 'self', value });
const press = { element: self('Fin'), property: self('text'), data: self('Pulsado') };
const urls = self(['/none.png', '/neither.png', '/map.png']);
/** A step that adds an event to the control "box". The event runs `press`. */
const giveBox = (type: string) => ({
  function: 'modifyDOM',
  entryVars: {
    element: self('box'),
    property: self('events'),
    data: self([{ id: 'evn_given', type, process: ['press'] }]),
  },
});
const functions = {
  press: { function: 'modifyDOM', entryVars: press },
  givePress: giveBox('onPress'),
  giveLongPress: giveBox('onLongPress'),
  showPictures: { function: 'showImageViewer', entryVars: { urls } },
};
const running = (id: string) => [{ id: `evn_${id}`, type: 'onPress' as const, process: [id] }];

/** Opens a page with these controls and a text "Fin", which `press` changes to "Pulsado". */
function draw(page: Page, ...controls: Control[]) {
  const all = [...controls, text('Fin')];
  const start: PageRecord = { id: 'page', tag: 'page', initialPage: true, controls: all };
  const definition = {
    googleApis: { googleApiKey: 'key' },
    pages: { page: start },
    functions,
  };
  return page.evaluate((given) => bench.open(given, 'Fin'), definition);
}

test('boxes in a scrolling wrapper have the width that their style sets', async () => {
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

test('a chart is as wide as its page, not as the window', async () => {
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

test('a new page ignores taps only for a moment, even if they continue', async () => {
  const page = await shop.phone();
  await draw(page, { id: 'more', tag: 'button', text: 'Más', events: running('press') });
  const { x = 0, y = 0 } = (await page.getByText('Más').boundingBox()) ?? {};
  for (let tap = 0; tap < 7; tap += 1) {
    await page.touchscreen.tap(x + 1, y + 1);
    await page.waitForTimeout(100);
  }
  await page.getByText('Pulsado').waitFor({ timeout: 1000 });
});

test('an SVG shows even if its server sends the wrong content type', async () => {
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

test('choosing an address suggestion fills the field, closes the list and starts no new search', async () => {
  const page = await shop.phone();
  await draw(page, { id: 'where', tag: 'ionitem', placesAutocomplete: true, placeHolder: 'Calle' });
  const searches: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('autocomplete/json')) searches.push(request.url());
  });
  let sendDetails: (() => Promise<void>) | undefined;
  await page.route(/place\/details/, (route) => void (sendDetails = () => route.continue()));
  const field = page.getByPlaceholder('Calle');
  await page.route(/autocomplete/, (route) => route.abort(), { times: 1 });
  await field.fill('Cas');
  await page.getByText('No pudimos buscar').waitFor();
  await field.fill('Casa');
  await page.getByText('Calle Casa 10').tap();
  await page.waitForFunction(() => document.querySelector('input')?.value === 'Calle Casa 10');
  await page.getByText('Calle Casa 10').waitFor({ state: 'detached' });
  const waiting = page.getByLabel('Buscando la dirección');
  await waiting.waitFor();
  await until(() => !!sendDetails);
  await sendDetails!();
  await waiting.waitFor({ state: 'detached' });
  await field.fill('Oficina');
  await page.getByText('Calle Oficina 10').waitFor();
  assert.equal(searches.length, 3);
});

test('an address suggestion that is longer than the field is not cut off', async () => {
  const page = await shop.phone();
  const style = { width: { value: 60 } };
  await draw(page, { id: 'where', tag: 'ionitem', placesAutocomplete: true, style });
  await page.getByRole('textbox').fill('Casa');
  const isCut = (node: Element) => node.scrollWidth > node.clientWidth;
  assert.equal(await page.getByText('Calle Casa 10').evaluate(isCut), false);
});

test('an address suggestion can be chosen by keyboard', async () => {
  const page = await shop.phone();
  await draw(page, { id: 'where', tag: 'ionitem', placesAutocomplete: true, placeHolder: 'Calle' });
  const field = page.getByPlaceholder('Calle');
  const suggestion = page.getByText('Calle Casa 10');
  const search = async () => {
    await field.fill('Casa');
    await suggestion.waitFor();
    await page.keyboard.press('Tab');
  };
  await search();
  await page.keyboard.press('Tab'); // leaves the last suggestion
  await suggestion.waitFor({ state: 'detached' });
  await search();
  await page.keyboard.press('Enter');
  await page.waitForFunction(() => document.querySelector('input')?.value === 'Calle Casa 10');
  await suggestion.waitFor({ state: 'detached' });
});

const box = { width: share(100), height: { value: 120 } };

test('a tap on a map or slider inside a pressable card does not press the card', async () => {
  const page = await shop.phone();
  await draw(page, {
    id: 'card',
    tag: 'View',
    style: { width: share(100) },
    events: running('press'),
    controls: [
      { id: 'map', tag: 'map', style: box },
      { id: 'slider', tag: 'slider', style: box },
      // tall, so that a tap on its centre is far from the slider, which also reacts to taps nearby
      { ...text('Tarjeta'), style: box } as Control,
    ],
  });
  await page.locator('.leaflet-container').tap();
  await page.getByRole('slider').tap();
  assert.equal(await page.getByText('Pulsado').count(), 0);
  await page.getByText('Tarjeta').tap();
  await page.getByText('Pulsado').waitFor();
});

test('leaving the page while its map zooms causes no error', async () => {
  const page = await shop.phone();
  await draw(page, { id: 'map', tag: 'map', style: box });
  // the page itself has to notice the zoom, because it only takes a quarter of a second
  const zooms = page.evaluate(
    () =>
      new Promise<void>((resolve, reject) => {
        setTimeout(reject, 30_000, new Error('The map does not zoom'));
        const look = () => document.querySelector('.leaflet-zoom-anim') && resolve();
        const changes = { subtree: true, attributeFilter: ['class'] };
        new MutationObserver(look).observe(document.body, changes);
      }),
  );
  await page.locator('.leaflet-container').dblclick();
  await zooms;
  await draw(page);
  await page.waitForTimeout(300); // an error would occur when the zoom ends
});

test('a long-press event that is added to a box later works', async () => {
  const page = await shop.phone();
  await draw(
    page,
    { id: 'box', tag: 'View', style: box },
    { id: 'prepare', tag: 'button', text: 'Preparar', events: running('giveLongPress') },
  );
  await page.getByText('Preparar').tap();
  const { put, lift } = await finger(page);
  await put(100, 60);
  await page.getByText('Pulsado').waitFor();
  await lift();
});

test('the shopper can swipe past a picture that fails to load', async () => {
  const page = await shop.phone();
  await draw(page, { id: 'open', tag: 'button', text: 'Fotos', events: running('showPictures') });
  await page.getByText('Fotos').tap();
  await page.getByText('1/3').waitFor();
  const { put, move, lift } = await finger(page);
  await put(350, 400);
  for (let x = 350; x >= 50; x -= 10) await move(x, 400);
  await lift();
  await page.getByText('2/3').waitFor();
});

test('each control has an accessible name and can be used by keyboard', async () => {
  const page = await shop.phone();
  const named = <Record extends object>(id: string, record: Record) => ({
    id,
    label: id,
    ...record,
  });
  const items = [{ label: 'Mañana', value: 1 }];
  await draw(
    page,
    named('Regalo', { tag: 'checkbox' }),
    named('Horario', { tag: 'Picker', items, value: 1 }),
    named('Peso', { tag: 'slider', value: 0.2, step: 0.1, max: 1 }),
    named('Entrega', { tag: 'datePicker', value: '24-12-2026' }),
    named('box', { tag: 'View', style: box, label: 'Ayuda' }),
    { id: 'prepare', tag: 'button', text: 'Preparar', events: running('givePress') },
  );
  const slider = page.getByRole('slider', { name: 'Peso' });
  await slider.press('ArrowRight');
  await page.locator('[aria-valuenow="0.3"]').waitFor();
  await page.getByRole('checkbox', { name: 'Regalo' }).press('Space');
  await page.getByRole('checkbox', { checked: true }).waitFor();
  await page.getByRole('button', { name: 'Horario: Mañana' }).waitFor();
  await page.getByRole('button', { name: 'Entrega: 24-12-2026' }).waitFor();
  await page.getByText('Preparar').tap();
  await page.getByRole('button', { name: 'Ayuda' }).press('Enter');
  await page.getByText('Pulsado').waitFor();
});

test('a list of small tiles renders enough of them to fill its height', async () => {
  const page = await shop.phone();
  await draw(page, {
    id: 'tiles',
    tag: 'flatList',
    numColumns: 3,
    style: { width: share(100), height: { value: 800 } },
    controls: boxes('Pieza', 60, { width: share(100), height: { value: 100 } }),
  });
  await page.getByText('Pieza 24').waitFor();
});

test('a list inside another list renders more than its first rows', async () => {
  const page = await shop.phone();
  const lines: Control = {
    id: 'lines',
    tag: 'flatList',
    style: { width: share(100) },
    controls: boxes('Renglón', 60, { width: share(100), height: { value: 50 } }),
  };
  await draw(page, {
    id: 'orders',
    tag: 'flatList',
    style: { width: share(100), height: { value: 800 } },
    controls: [
      {
        id: 'order',
        tag: 'View',
        style: { width: share(100), height: { value: 400 }, heightAuto: true },
        controls: [lines],
      },
    ],
  });
  await page.getByText('Renglón 30').waitFor();
});

test('a long swiper opens at the slide that `currentIndex` sets', async () => {
  const page = await shop.phone();
  await draw(page, {
    id: 'slides',
    tag: 'Swiper',
    currentIndex: 25,
    style: box,
    controls: boxes('Lámina', 40, { width: share(100), height: share(100) }),
  });
  const leftOf = async (node: Locator) => (await node.boundingBox())?.x;
  await until(async () => (await leftOf(page.getByText('Lámina 25'))) === 0);
});

test('a box that only has an `onPressOut` event reacts to a short tap', async () => {
  const page = await shop.phone();
  const events = [{ id: 'evn_out', type: 'onPressOut' as const, process: ['press'] }];
  await draw(page, { id: 'box', tag: 'View', style: box, events, controls: [text('Caja')] });
  await page.getByText('Caja').tap();
  await page.getByText('Pulsado').waitFor();
});
