import type { Page, WebSocketRoute } from 'playwright-core';

import { see, type Shop } from './shopper';

/**
 * The quality of a phone's connection. "none": all requests fail at once. "silent": requests do not
 * reach the cloud, but do not fail either. "deaf": the cloud gets them, but its responses are lost.
 */
export type Quality = 'good' | 'none' | 'silent' | 'deaf';

interface Line {
  database: Quality;
  /** All requests except those to the database: sign-in, services, files. */
  requests: Quality;
  /** The URLs that `requests` and `requestDelay` apply to. If absent, they apply to all. */
  only?: RegExp;
  /** How long responses are delayed, in milliseconds. */
  databaseDelay: number;
  requestDelay: number;
  /**
   * Holds back the next database message with this text and all later ones of its connection, until
   * `letArrive` is called. Reloading the page drops them.
   */
  stuckAt?: string | undefined;
  /** Cuts the connection at the nth request. `isHeard`: the cloud still receives that one. */
  cut?: { question: number; isHeard: boolean } | undefined;
}

type PhoneOptions = Parameters<Shop['phone']>[0];

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** The app's own files always load, because a real phone has them installed. */
const isOfApp = (url: string) =>
  /^\/(_expo\/.*|assets\/.*|favicon.*)?$/.test(new URL(url).pathname);

/** Cuts the connection if `cut` names this request. Returns whether the cloud still receives it. */
function isLastHeard(line: Line) {
  if (!line.cut || --line.cut.question > 0) return false;
  const { isHeard } = line.cut;
  Object.assign(line, { database: 'silent', requests: 'none', cut: undefined });
  return isHeard;
}

/** Messages with a single character are the database client's keep-alives. */
const isQuestion = (message: string | Buffer) => message.length > 1;

async function routeDatabase(page: Page, line: Line) {
  const sockets = new Set<WebSocketRoute>();
  const dead = new WeakSet<WebSocketRoute>();
  const stuck = new WeakSet<WebSocketRoute>();
  const late: (() => void)[] = [];
  await page.context().routeWebSocket(/./, (phone) => {
    if (line.database === 'none') return void phone.close();
    sockets.add(phone);
    if (line.database === 'silent') return undefined;
    const cloud = phone.connectToServer();
    phone.onMessage((message) => {
      if (dead.has(phone)) return;
      if (line.stuckAt && String(message).includes(line.stuckAt)) {
        stuck.add(phone);
        line.stuckAt = undefined;
      }
      if (stuck.has(phone)) return void late.push(() => cloud.send(message));
      const isHeard = isQuestion(message) && isLastHeard(line);
      if (isHeard || line.database === 'good' || line.database === 'deaf') cloud.send(message);
    });
    cloud.onMessage(async (message) => {
      if (line.databaseDelay) await wait(line.databaseDelay);
      const isOpen = !dead.has(phone) && !stuck.has(phone);
      if (line.database === 'good' && isOpen) phone.send(message);
    });
    // messages that are held back must still arrive after the phone has closed its connection
    phone.onClose((code, reason) => {
      if (!stuck.has(phone)) void cloud.close({ code, reason }).catch(() => undefined);
    });
    return undefined;
  });
  return {
    closeSockets: () => {
      for (const socket of sockets) void socket.close().catch(() => undefined); // already closed
      sockets.clear();
    },
    silenceSockets: () => sockets.forEach((socket) => dead.add(socket)),
    letArrive: () => late.splice(0).forEach((send) => send()),
  };
}

const routeRequests = (page: Page, line: Line) =>
  page.context().route(/./, async (route) => {
    const url = route.request().url();
    if (isOfApp(url) || (line.only && !line.only.test(url))) return route.continue();
    if (line.requestDelay) await wait(line.requestDelay);
    const isHeard = isLastHeard(line);
    if (line.requests === 'good') return route.continue();
    if (line.requests === 'silent') return undefined;
    if (isHeard || line.requests === 'deaf') await route.fetch();
    return route.abort(line.requests === 'none' ? 'internetdisconnected' : 'connectionreset');
  });

/**
 * Opens the app on a phone whose connection can be changed at any time. `change` also tells the
 * browser whether it is online, and closes open connections for "none" and "good".
 */
export async function openPhone(shop: Shop, options: PhoneOptions = {}) {
  const page = await shop.phone({
    ...options,
    settings: { marksControls: true, ...options.settings },
  });
  const line: Line = { database: 'good', requests: 'good', databaseDelay: 0, requestDelay: 0 };
  const { closeSockets, silenceSockets, letArrive } = await routeDatabase(page, line);
  await routeRequests(page, line);
  await page.reload(); // the first connection was opened before these routes

  const change = async (changed: Partial<Line> | Quality) => {
    const before = line.database;
    Object.assign(
      line,
      typeof changed === 'string' ? { database: changed, requests: changed } : changed,
    );
    if (line.database !== before && /none|good/.test(line.database)) closeSockets();
    const event = line.database === 'none' ? 'offline' : 'online';
    await page.evaluate((name) => dispatchEvent(new Event(name)), event);
  };
  /** Simulates a phone that was asleep: open connections are dead, but report no error. */
  const sleep = async (minutes = 5) => {
    silenceSockets();
    await page.evaluate((slept) => {
      const show = (value: string) => {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      };
      const now = Date.now;
      show('hidden');
      Date.now = () => now() + slept * 60_000;
      show('visible');
    }, minutes);
  };
  return { page, change, sleep, letArrive, isCutOff: () => line.database === 'silent' };
}

/** Waits until the text shows or the connection is cut. Returns whether it was cut. */
export async function isCutBefore(
  { page, isCutOff }: Awaited<ReturnType<typeof openPhone>>,
  text: string,
) {
  const isSeen = see(page, text).then(() => true);
  const lookAgain = () => page.waitForTimeout(50).then(() => false);
  while (!isCutOff()) {
    if (await Promise.race([isSeen, lookAgain()])) return false;
  }
  isSeen.catch(() => undefined); // the text may never show
  return true;
}
