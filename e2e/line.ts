import type { Page, WebSocketRoute } from 'playwright-core';

import { see, type Shop } from './shopper';

/**
 * What becomes of messages: "none" lets nothing out, on a "silent" line nothing arrives and nothing
 * fails either, and on a "deaf" one the cloud hears the phone, but its answers are lost.
 */
export type Quality = 'good' | 'none' | 'silent' | 'deaf';

interface Line {
  database: Quality;
  /** Everything but the database: sign-in, services, files. */
  requests: Quality;
  /** The addresses that `requests` and `requestDelay` are meant for; else all of them. */
  only?: RegExp;
  /** How late answers come, in milliseconds. */
  databaseDelay: number;
  requestDelay: number;
  /**
   * The next message with this text stays in the network, and so does what follows it on its way:
   * until `letArrive`, which finds nothing left once the page was loaded again.
   */
  stuckAt?: string | undefined;
  /** The line is gone with the question to the cloud that has this number. */
  cut?: { question: number; isHeard: boolean } | undefined;
}

type PhoneOptions = Parameters<Shop['phone']>[0];

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** A phone carries the app itself: only the cloud gets out of reach. */
const isOfApp = (url: string) =>
  /^\/(_expo\/.*|assets\/.*|favicon.*)?$/.test(new URL(url).pathname);

/** Counts a question to the cloud; gives whether it is the last one that the cloud hears. */
function isLastHeard(line: Line) {
  if (!line.cut || --line.cut.question > 0) return false;
  const { isHeard } = line.cut;
  Object.assign(line, { database: 'silent', requests: 'none', cut: undefined });
  return isHeard;
}

/** By a single character the database client shows that it is still there. */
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
    // the phone gives its connection up, and the network still carries what it has taken
    phone.onClose((code, reason) => {
      if (!stuck.has(phone)) void cloud.close({ code, reason }).catch(() => undefined);
    });
    return undefined;
  });
  return {
    closeSockets: () => {
      for (const socket of sockets) void socket.close().catch(() => undefined); // closed by itself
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
 * A phone whose line to the cloud can be changed at any time. `change` also tells the phone whether
 * it is online; it closes the open connections only where the line is gone or good again.
 */
export async function openPhone(shop: Shop, options: PhoneOptions = {}) {
  const page = await shop.phone({
    ...options,
    settings: { marksControls: true, ...options.settings },
  });
  const line: Line = { database: 'good', requests: 'good', databaseDelay: 0, requestDelay: 0 };
  const { closeSockets, silenceSockets, letArrive } = await routeDatabase(page, line);
  await routeRequests(page, line);
  await page.reload(); // the first connection was made before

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
  /** As after a while in a pocket: the open connections are dead, and nobody says so. */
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

/** Waits until the text shows or the line is cut; gives whether it was. */
export async function isCutBefore(
  { page, isCutOff }: Awaited<ReturnType<typeof openPhone>>,
  text: string,
) {
  const isSeen = see(page, text).then(() => true);
  const lookAgain = () => page.waitForTimeout(50).then(() => false);
  while (!isCutOff()) {
    if (await Promise.race([isSeen, lookAgain()])) return false;
  }
  isSeen.catch(() => undefined); // it need not come any more
  return true;
}
