import { after, afterEach, before, beforeEach } from 'node:test';

import {
  chromium,
  type Browser,
  type BrowserContextOptions,
  type Locator,
  type Page,
} from 'playwright-core';

import { dataPath } from '../cloud/dataPath';
import { startCloud } from '../cloud/server';
import { findChromium } from '../scripts/tools.mjs';
import { controls } from '../src/definition/controlIds';
import { buildSettings } from '../src/shell/buildSettings';

import { WEB_FOLDER } from './build';
import { repeatIgnoredTaps, untilAccepted } from './ignoredTaps';

type Cloud = Awaited<ReturnType<typeof startCloud>>;

export interface Shop {
  cloud: Cloud;
  browser: Browser;
  /** Opens the app on a new phone without stored data. Errors on its pages make `close` throw. */
  phone(options?: BrowserContextOptions & { settings?: object }): Promise<Page>;
  close(): Promise<void>;
}

/** Starts an in-memory cloud with the demo store, and a browser. */
export async function openShop(args: string[] = [], webFolder = WEB_FOLDER): Promise<Shop> {
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--disable-quic', '--disable-background-networking', '--disable-sync', ...args],
  });
  const cloud = await startCloud({ port: 0, webFolder });
  const errors: Error[] = [];
  return {
    cloud,
    browser,
    async phone({ settings, ...options } = {}) {
      const context = await browser.newContext({
        viewport: { width: 390, height: 844 },
        deviceScaleFactor: 2,
        hasTouch: true,
        isMobile: true,
        locale: 'es-MX',
        ...options,
      });
      // defines `__name` in the page: the TypeScript runner adds calls of this helper to functions,
      // also to those that tests run in the page
      await context.addInitScript('globalThis.__name = (value) => value');
      await repeatIgnoredTaps(context);
      const page = await context.newPage();
      page.on('pageerror', (error) => errors.push(error));
      if (settings) {
        // Adds `settings` to those that the page sets. The script is a string, because the
        // TypeScript runner would change a function.
        await context.addInitScript(`{
          let given = {};
          Object.defineProperty(globalThis, 'BUILD_SETTINGS', {
            get: () => ({ ...given, ...${JSON.stringify(settings)} }),
            set: (value) => (given = value),
          });
        }`);
      }
      await page.goto(options.baseURL ?? cloud.url);
      return page;
    },
    async close() {
      await browser.close();
      await cloud.close();
      if (errors[0]) throw errors[0];
    },
  };
}

/** Opens the shop for a test file: one for all tests, or a new one for each. */
export function openShopFor(tests: 'all' | 'each', open: () => Promise<Shop> = openShop): Shop {
  const shop = {} as Shop;
  const [begin, end] = tests === 'all' ? [before, after] : [beforeEach, afterEach];
  begin(async () => void Object.assign(shop, await open()));
  end(() => shop.close());
  return shop;
}

export { dataPath };
export const memberPath = (uid: string) =>
  `projects/${buildSettings.projectId}/apps/${buildSettings.appId}/members/${uid}`;
/** Returns the database path of the member's choices, such as branch and payment method. */
export const customDataPath = (uid: string) => `${memberPath(uid)}/customData`;

/** Signs in a demo member from the sign-in page. */
export async function signInAgain(page: Page, member: string) {
  await page.getByPlaceholder('Correo').last().fill(`${member}@velmora.test`);
  await page.getByPlaceholder('Contraseña').last().fill('velmora1');
  await page.getByText('Iniciar sesión').last().tap();
}
/** Signs in a demo member from the welcome page. */
export async function signIn(page: Page, member: string) {
  await page.getByText('Iniciar sesión').tap();
  await signInAgain(page, member);
}
/** Restarts the app while the sign-in service rejects the stored session. */
export async function startRefused(page: Page) {
  const refused = { status: 400, json: { error: { code: 400, message: 'TOKEN_EXPIRED' } } };
  await page.route(/accounts:lookup/, (route) => route.fulfill(refused), { times: 1 });
  await page.reload();
  await see(page, 'Hola de nuevo');
}

/** Opens the home page of a demo member, on which `controlOf` can find controls. */
export async function openHome(shop: Shop, member: string, options: BrowserContextOptions = {}) {
  const page = await shop.phone({ ...options, settings: { marksControls: true } });
  await signIn(page, member);
  await see(page, 'Para tu mascota', 'LECHE ENTERA 1 L A');
  return page;
}

/** Finds the last element with this text, because pages beneath the top one stay mounted. */
export const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).last();
/** Waits until all of these texts are visible. */
export const see = (page: Page, ...texts: string[]) =>
  Promise.all(texts.map((text) => shown(page, text).waitFor()));
/** Waits until the page with this text has closed. A page that is only covered stays mounted. */
export const leave = (page: Page, text: string) => shown(page, text).waitFor({ state: 'detached' });
export const tap = (page: Page, text: string) => shown(page, text).tap();
/** Returns the middle of a button as soon as it accepts taps. */
export async function middleOf(button: Locator) {
  await button.tap({ trial: true });
  const { x, y, width, height } = (await button.boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
}
/** Taps one place several times, with `gap` milliseconds in between. */
export const tapInRow = (page: Page, [x, y]: readonly [number, number], times: number, gap = 0) =>
  untilAccepted(page, async () => {
    const taps: Promise<void>[] = [];
    for (let count = 0; count < times; count += 1) {
      if (count && gap) await page.waitForTimeout(gap);
      taps.push(page.touchscreen.tap(x, y));
    }
    await Promise.all(taps);
  });
/** Taps a button several times, faster than any page can react. */
export const tapQuickly = async (page: Page, text: string, times: number) =>
  tapInRow(page, await middleOf(shown(page, text)), times);
/** Makes the page hang for this many milliseconds after the next tap. */
export const hangOnce = (page: Page, time: number) =>
  page.evaluate((duration) => {
    const hang = () => {
      const end = performance.now() + duration;
      while (performance.now() < end);
    };
    addEventListener('click', () => setTimeout(hang), { capture: true, once: true });
  }, time);
export async function finger(page: Page) {
  const browser = await page.context().newCDPSession(page);
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { x: number; y: number }[]
  ) => browser.send('Input.dispatchTouchEvent', { type, touchPoints });
  return {
    put: (x: number, y: number) => touch('touchStart', { x, y }),
    move: (x: number, y: number) => touch('touchMove', { x, y }),
    lift: () => touch('touchEnd'),
  };
}
/** Opens the menu. The tap waits until no loader covers the button. */
export const openMenu = (page: Page) => page.getByLabel('Menú', { exact: true }).last().tap();
export const fromMenu = (entry: string) => async (page: Page) => {
  await openMenu(page);
  await tap(page, entry);
};
/** Finds a control by its id, for those without a text. Needs the setting `marksControls`. */
export const controlOf = (page: Page, id: string) =>
  page.locator(`[data-control-id$="${id}"] > *`).last();

export const showsIn = (page: Page, id: string, text: string) =>
  controlOf(page, id).getByText(text, { exact: true }).waitFor();

/** The `localStorage` key of the app's local data, such as the cart and recent searches. */
export const LOCAL_DATA = `dbLocalStorage:${buildSettings.appId}`;
export const localData = (page: Page) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? '{}'), LOCAL_DATA) as Promise<
    Record<string, Record<string, Record<string, unknown>> | undefined>
  >;
export const storedAt = async (page: Page, place: string) => (await localData(page))[place] ?? {};
/** A cart with two food parcels at 150 pesos each. */
export const PARCELS = {
  '750000000111WEKO': {
    Codigo: '750000000111',
    Nombre: 'DESPENSA BASICA',
    Unidad: 'PZ',
    CantidadGRPZ: 2,
    Cantidad: 2,
    Total: 300,
    EXISTENCIA: 20,
  },
};
/** Restarts the app with these products in the cart and no other local data. */
export async function fillCart(page: Page, lines: object) {
  await page.evaluate(
    ([key = '', text = '']) => localStorage.setItem(key, text),
    [LOCAL_DATA, JSON.stringify({ CARRITO: lines })],
  );
  await page.reload();
  await see(page, 'Para tu mascota');
}

/** Adds milk to the cart, starting and ending on the home page. */
export async function addMilk(page: Page) {
  await tap(page, 'LECHE ENTERA 1 L A');
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito', 'Para tu mascota');
}

/** Goes from the home page to the confirmation page of an order with this total. */
export async function toConfirmation(page: Page, total: string) {
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Mi carrito', total);
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido', total);
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  // checks this control only, because the pages beneath show the same total
  await showsIn(page, controls.confirmation.secondTotal, total);
}

export type Entry = Record<string, unknown>;
/** All orders with their ids, except those of the demo store. */
export const placedOrders = ({ cloud }: Shop) =>
  Object.entries((cloud.database.read(dataPath('Pedidos')) ?? {}) as Record<string, Entry>).filter(
    ([id]) => !id.startsWith('demo-'),
  );
/** Returns a function that lists the orders placed since this call. */
export function watchOrders(shop: Shop) {
  const before = placedOrders(shop).map(([id]) => id);
  return () => placedOrders(shop).filter(([id]) => !before.includes(id));
}
/** Returns the orders that are placed while the steps run. */
export async function newOrders(shop: Shop, steps: () => Promise<unknown>) {
  const added = watchOrders(shop);
  await steps();
  return added().map(([, order]) => order);
}

/** Returns a time zone in which it is this hour now. */
export const zoneAt = (hour: number) => {
  const east = ((hour - new Date().getUTCHours() + 35) % 24) - 11;
  return `Etc/GMT${east > 0 ? '-' : '+'}${Math.abs(east)}`;
};

/** Waits for something that no page shows, with the same timeout as Playwright's waits. */
export async function until(isSo: () => boolean | Promise<boolean>) {
  for (let waited = 0; !(await isSo()); waited += 50) {
    if (waited > 30_000) throw new Error(`Never happened: ${isSo}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}
