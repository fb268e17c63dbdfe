import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';

import type { Page } from 'playwright-core';

import { WEB_FOLDER } from '../e2e/build';
import { openShop, see, shown, signIn, type Shop } from '../e2e/shopper';

import { mediansOf, printFigure, repeat } from './shared/figures';
import { openSlowLine } from './shared/slowLine';

const VISITS = 7;
/** What a fair phone connection takes for an answer, in milliseconds. */
const ROUND_TRIP = 80;
/** Until the app has loaded what comes late, and the browser has kept what it compiled. */
const LEFT_ALONE = 3000;
const [PRODUCT, PRICE] = ['LECHE ENTERA 1 L A', '$32.00'];

/** The phone of a member who has been here before. */
async function openPhone(shop: Shop, baseURL: string) {
  const page = await shop.phone({ baseURL });
  await signIn(page, 'ana');
  await see(page, PRODUCT, PRICE);
  return page;
}

/** The milliseconds since the address, or the last press, until all of these texts are drawn. */
const timeUntil = (page: Page, texts: string[], isPress = false) =>
  page.evaluate(
    async ({ texts, isPress }) => {
      const wait = (ask: (done: () => void) => void) => new Promise<void>(ask);
      const released = wait((done) => document.addEventListener('touchend', () => done(), true));
      const drawn = wait((done) => {
        const look = () => {
          const { textContent } = document.body;
          if (!texts.every((text) => textContent.includes(text))) return;
          observer.disconnect();
          requestAnimationFrame(() => setTimeout(done));
        };
        const observer = new MutationObserver(look);
        observer.observe(document, { childList: true, characterData: true, subtree: true });
        look();
      });
      if (isPress) await released;
      const start = isPress ? performance.now() : 0;
      await drawn;
      return performance.now() - start;
    },
    { texts, isPress },
  );

/** Kilobytes on the wire. */
const scriptsOf = (page: Page) =>
  page.evaluate(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = files.filter(({ name }) => name.endsWith('.js'));
    return scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize / 1000, 0);
  });

async function openProduct(page: Page) {
  const opened = timeUntil(page, ['por pieza', 'Agregar'], true);
  await shown(page, PRODUCT).tap();
  return opened;
}

/** What the definition takes of the script's own time, from its text to its data. */
function readDefinition(page: Page) {
  const packed = readFileSync(path.join(__dirname, '../generated/packed.json'), 'utf8');
  return page.evaluate((script) => {
    const start = performance.now();
    (0, eval)(script);
    return performance.now() - start;
  }, `JSON.parse((${packed}).text)`);
}

/** A visit for which all is loaded anew. */
async function visitFirst(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Network.clearBrowserCache');
  await browser.detach();
  await page.reload({ waitUntil: 'commit' });
  const first = await timeUntil(page, [PRICE]);
  return { scripts: await scriptsOf(page), first };
}

async function visitAgain(page: Page) {
  await page.reload({ waitUntil: 'commit' });
  return { later: await timeUntil(page, [PRICE]) };
}

/** Browsers compile a script anew on the second visit, and keep the result for all others. */
async function visitTwice(page: Page) {
  for (const visit of [visitFirst, visitAgain]) {
    await visit(page);
    await page.waitForTimeout(LEFT_ALONE);
  }
}

async function measure() {
  if (!existsSync(path.join(WEB_FOLDER, 'index.html'))) {
    const { status } = spawnSync('npx', ['tsx', 'e2e/build.ts'], { stdio: 'inherit' });
    if (status !== 0) throw new Error('The app could not be packed');
  }
  const shop = await openShop();
  const line = await openSlowLine(shop.cloud.port, ROUND_TRIP);
  const near = await openPhone(shop, shop.cloud.url);
  const far = await openPhone(shop, line.url);
  // in turns: what else the machine does meets both
  const firstVisits = await repeat(VISITS, async () => ({
    near: await visitFirst(near),
    far: await visitFirst(far),
  }));
  await visitTwice(near);
  await visitTwice(far);
  const laterVisits = await repeat(VISITS, async () => ({
    near: {
      ...(await visitAgain(near)),
      product: await openProduct(near),
      definition: await readDefinition(near),
    },
    far: await visitAgain(far),
  }));
  line.close();
  await shop.close();

  const { scripts, first } = mediansOf(firstVisits.map(({ near }) => near));
  const { later, product, definition } = mediansOf(laterVisits.map(({ near }) => near));
  printFigure('visits: scripts before the home page', scripts, 'kB', 'at most 450');
  printFigure('visits: home with prices, first visit', first, 'ms', 'at most 1500');
  printFigure('visits: home with prices, later visits', later, 'ms', 'at most 800');
  printFigure('visits: from a tap to the product', product, 'ms', 'at most 150');
  printFigure('visits: reading the definition', definition, 'ms', 'at most 30');

  const slow = {
    ...mediansOf(firstVisits.map(({ far }) => far)),
    ...mediansOf(laterVisits.map(({ far }) => far)),
  };
  const name = `visits, ${ROUND_TRIP} ms a round trip`;
  printFigure(`${name}: home with prices, first visit`, slow.first, 'ms', 'at most 1000');
  printFigure(`${name}: home with prices, later visits`, slow.later, 'ms', 'at most 400');
  const trips = (slow.later - later) / ROUND_TRIP;
  printFigure(`${name}: waits before home, later visits`, trips, 'round trips', 'at most 2');
}

void measure();
