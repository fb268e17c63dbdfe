import { after, afterEach, before, beforeEach } from 'node:test';

import { chromium, type Browser, type BrowserContextOptions, type Page } from 'playwright-core';

import { dataPath } from '../cloud/dataPath';
import { startCloud } from '../cloud/server';
import { findChromium } from '../scripts/tools.mjs';
import { controls } from '../src/definition/controlIds';
import { buildSettings } from '../src/shell/buildSettings';

import { WEB_FOLDER } from './build';

type Cloud = Awaited<ReturnType<typeof startCloud>>;

export interface Shop {
  cloud: Cloud;
  browser: Browser;
  /** A phone with an empty memory; errors of its pages end the test at `close`. */
  phone(options?: BrowserContextOptions & { settings?: object }): Promise<Page>;
  close(): Promise<void>;
}

/** A cloud of its own in memory, with the demo store, and a browser beside it. */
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
      // the runner marks functions by this helper, which pages lack
      await context.addInitScript('globalThis.__name = (value) => value');
      const page = await context.newPage();
      page.on('pageerror', (error) => errors.push(error));
      if (settings) {
        // a text: a function would carry the names of the tool that compiles this file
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

/** The shop of a test file: one for all its tests, or a new one for each. */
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
/** Her branch, address and way to pay, among others. */
export const customDataPath = (uid: string) => `${memberPath(uid)}/customData`;

/** From the sign-in page to the first page of a demo member. */
export async function signInAgain(page: Page, member: string) {
  await page.getByPlaceholder('Correo').last().fill(`${member}@velmora.test`);
  await page.getByPlaceholder('Contraseña').last().fill('velmora1');
  await page.getByText('Iniciar sesión').last().tap();
}
/** The same from the welcome page. */
export async function signIn(page: Page, member: string) {
  await page.getByText('Iniciar sesión').tap();
  await signInAgain(page, member);
}
/** A start at which the sign-in service has ended the session. */
export async function startRefused(page: Page) {
  const refused = { status: 400, json: { error: { code: 400, message: 'TOKEN_EXPIRED' } } };
  await page.route(/accounts:lookup/, (route) => route.fulfill(refused), { times: 1 });
  await page.reload();
  await see(page, 'Hola de nuevo');
}

/** The home page of a demo member, with all controls marked. */
export async function openHome(shop: Shop, member: string, options: BrowserContextOptions = {}) {
  const page = await shop.phone({ ...options, settings: { marksControls: true } });
  await signIn(page, member);
  await see(page, 'Para tu mascota', 'LECHE ENTERA 1 L A');
  return page;
}

/** The newest text of these letters: covered pages stay mounted beneath the one on top. */
export const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).last();
/** Waits until the shopper can read all of these. */
export const see = (page: Page, ...texts: string[]) =>
  Promise.all(texts.map((text) => shown(page, text).waitFor()));
/** Waits until the page with this text is left; those beneath it stay mounted. */
export const leave = (page: Page, text: string) => shown(page, text).waitFor({ state: 'detached' });
export const tap = (page: Page, text: string) => shown(page, text).tap();
/** Presses one place several times, faster than any page can answer. */
export async function tapQuickly(page: Page, text: string, times: number) {
  await shown(page, text).tap({ trial: true }); // waits until the page takes taps
  const { x, y } = (await shown(page, text).boundingBox())!;
  await Promise.all(Array.from({ length: times }, () => page.touchscreen.tap(x, y)));
}
/** A finger on the page, which rests or moves until it is lifted. */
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
/** It waits until the loader is gone, which covers the page a moment longer than its texts need. */
export const openMenu = (page: Page) => page.getByLabel('Menú', { exact: true }).last().tap();
export const fromMenu = (entry: string) => async (page: Page) => {
  await openMenu(page);
  await tap(page, entry);
};
/** A control by its id, for those without a text; the phone's settings must mark controls. */
export const controlOf = (page: Page, id: string) =>
  page.locator(`[data-control-id$="${id}"] > *`).last();

export const showsIn = (page: Page, id: string, text: string) =>
  controlOf(page, id).getByText(text, { exact: true }).waitFor();

/** Under this key a phone keeps what the app stores in itself: the cart, recent searches. */
export const LOCAL_DATA = `dbLocalStorage:${buildSettings.appId}`;
export const localData = (page: Page) =>
  page.evaluate((key) => JSON.parse(localStorage.getItem(key) ?? '{}'), LOCAL_DATA) as Promise<
    Record<string, Record<string, Record<string, unknown>> | undefined>
  >;
export const storedAt = async (page: Page, place: string) => (await localData(page))[place] ?? {};
/** A cart with two food parcels at 150 pesos. */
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
/** Starts the app anew with these lines in its cart, and nothing else remembered. */
export async function fillCart(page: Page, lines: object) {
  await page.evaluate(
    ([key = '', text = '']) => localStorage.setItem(key, text),
    [LOCAL_DATA, JSON.stringify({ CARRITO: lines })],
  );
  await page.reload();
  await see(page, 'Para tu mascota');
}

/** From the first page and back to it. */
export async function addMilk(page: Page) {
  await tap(page, 'LECHE ENTERA 1 L A');
  await tap(page, 'Agregar');
  await see(page, 'Agregado al carrito', 'Para tu mascota');
}

/** From the first page, with a cart that makes this total. */
export async function toConfirmation(page: Page, total: string) {
  await controlOf(page, controls.home.cart).tap();
  await see(page, 'Mi carrito', total);
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido', total);
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  await showsIn(page, controls.confirmation.secondTotal, total); // the pages beneath have it too
}

export type Entry = Record<string, unknown>;
/** Orders that were not there on the first day, with their ids. */
export const placedOrders = ({ cloud }: Shop) =>
  Object.entries((cloud.database.read(dataPath('Pedidos')) ?? {}) as Record<string, Entry>).filter(
    ([id]) => !id.startsWith('demo-'),
  );
/** Gives those that have come since. */
export function watchOrders(shop: Shop) {
  const before = placedOrders(shop).map(([id]) => id);
  return () => placedOrders(shop).filter(([id]) => !before.includes(id));
}
/** The orders that come while the steps run. */
export async function newOrders(shop: Shop, steps: () => Promise<unknown>) {
  const added = watchOrders(shop);
  await steps();
  return added().map(([, order]) => order);
}

/** Where the clocks show this hour. */
export const zoneAt = (hour: number) => {
  const east = ((hour - new Date().getUTCHours() + 35) % 24) - 11;
  return `Etc/GMT${east > 0 ? '-' : '+'}${Math.abs(east)}`;
};

/** For what goes on behind the page that shows; as patient as the waits for a page. */
export async function until(isSo: () => boolean | Promise<boolean>) {
  for (let waited = 0; !(await isSo()); waited += 50) {
    if (waited > 30_000) throw new Error(`Never happened: ${isSo}`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}
