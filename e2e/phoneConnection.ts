import type { Page, WebSocketRoute } from 'playwright-core';

import { see, type Shop } from './shopper';

/**
 * The quality of a phone's connection. "none": all requests fail at once. "silent": requests do not
 * reach the cloud, but do not fail either. "one-way": the cloud gets them, but its responses are
 * lost.
 */
export type Quality = 'good' | 'none' | 'silent' | 'one-way';

interface Connection {
  database: Quality;
  /** All requests except those to the database: sign-in, services, files. */
  requests: Quality;
  /** The URLs that `requests` and `requestDelay` apply to. If absent, they apply to all. */
  only?: RegExp;
  /** How long responses are delayed, in milliseconds. */
  databaseDelay: number;
  requestDelay: number;
  /**
   * Holds back the next database message that contains this text, and all later messages of the
   * same connection, until `letArrive` is called. Reloading the page drops these messages.
   */
  stuckAt?: string | undefined;
  /** Cuts the connection at the nth request. `isReceived` tells whether the cloud still gets it. */
  cut?: { request: number; isReceived: boolean } | undefined;
}

type PhoneOptions = Parameters<Shop['phone']>[0];

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** The app's own files always load, because a real phone has them installed. */
const isOfApp = (url: string) =>
  /^\/(_expo\/.*|assets\/.*|favicon.*)?$/.test(new URL(url).pathname);

/**
 * Counts the requests, and cuts the connection at the one that `cut.request` names. Returns true
 * only for that request, and only if it still reaches the cloud.
 */
function isLastReceived(connection: Connection) {
  if (!connection.cut || --connection.cut.request > 0) return false;
  const { isReceived } = connection.cut;
  Object.assign(connection, { database: 'silent', requests: 'none', cut: undefined });
  return isReceived;
}

/** Messages with a single character are the database client's keep-alives. */
const isRequest = (message: string | Buffer) => message.length > 1;

async function routeDatabase(page: Page, connection: Connection) {
  const sockets = new Set<WebSocketRoute>();
  const dead = new WeakSet<WebSocketRoute>();
  const stuck = new WeakSet<WebSocketRoute>();
  const late: (() => void)[] = [];
  await page.context().routeWebSocket(/./, (phone) => {
    if (connection.database === 'none') return void phone.close();
    sockets.add(phone);
    if (connection.database === 'silent') return undefined;
    const cloud = phone.connectToServer();
    phone.onMessage((message) => {
      if (dead.has(phone)) return;
      if (connection.stuckAt && String(message).includes(connection.stuckAt)) {
        stuck.add(phone);
        connection.stuckAt = undefined;
      }
      if (stuck.has(phone)) return void late.push(() => cloud.send(message));
      const isReceived = isRequest(message) && isLastReceived(connection);
      if (isReceived || connection.database === 'good' || connection.database === 'one-way')
        cloud.send(message);
    });
    cloud.onMessage(async (message) => {
      if (connection.databaseDelay) await wait(connection.databaseDelay);
      const isOpen = !dead.has(phone) && !stuck.has(phone);
      if (connection.database === 'good' && isOpen) phone.send(message);
    });
    // keeps the connection to the cloud open if `letArrive` still has to send messages over it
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

const routeRequests = (page: Page, connection: Connection) =>
  page.context().route(/./, async (route) => {
    const url = route.request().url();
    if (isOfApp(url) || (connection.only && !connection.only.test(url))) return route.continue();
    if (connection.requestDelay) await wait(connection.requestDelay);
    const isReceived = isLastReceived(connection);
    if (connection.requests === 'good') return route.continue();
    if (connection.requests === 'silent') return undefined;
    if (isReceived || connection.requests === 'one-way') await route.fetch();
    return route.abort(connection.requests === 'none' ? 'internetdisconnected' : 'connectionreset');
  });

/**
 * Opens the app on a phone. `change` alters the quality of its connection. "none" and "good" also
 * close open connections, as when a phone loses its network or finds it again.
 */
export async function openPhone(shop: Shop, options: PhoneOptions = {}) {
  const page = await shop.phone({
    ...options,
    settings: { marksControls: true, ...options.settings },
  });
  const connection: Connection = {
    database: 'good',
    requests: 'good',
    databaseDelay: 0,
    requestDelay: 0,
  };
  const { closeSockets, silenceSockets, letArrive } = await routeDatabase(page, connection);
  await routeRequests(page, connection);
  await page.reload(); // reconnects, because the routes only apply to new connections

  const change = async (changed: Partial<Connection> | Quality) => {
    const before = connection.database;
    Object.assign(
      connection,
      typeof changed === 'string' ? { database: changed, requests: changed } : changed,
    );
    if (connection.database !== before && /none|good/.test(connection.database)) closeSockets();
    const event = connection.database === 'none' ? 'offline' : 'online';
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
  return { page, change, sleep, letArrive, isCutOff: () => connection.database === 'silent' };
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
  isSeen.catch(() => undefined); // ignores the timeout if the text never shows
  return true;
}
