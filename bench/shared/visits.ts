import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

import type { Page } from 'playwright-core';

import { WEB_FOLDER } from '../../e2e/build';
import { openShop, see, shown, signIn, type Shop } from '../../e2e/shopper';

/** Until the app has loaded what comes late, and the browser has kept what it compiled. */
const LEFT_ALONE = 3000;
export const [PRODUCT, PRICE] = ['LECHE ENTERA 1 L A', '$32.00'];

export function openBuiltShop() {
  if (!existsSync(path.join(WEB_FOLDER, 'index.html'))) {
    const { status } = spawnSync('npx', ['tsx', 'e2e/build.ts'], { stdio: 'inherit' });
    if (status !== 0) throw new Error('The app could not be packed');
  }
  return openShop();
}

/** The phone of a member who has been here before. */
export async function openPhone(shop: Shop, baseURL: string) {
  const page = await shop.phone({ baseURL });
  await signIn(page, 'ana');
  await see(page, PRODUCT, PRICE);
  return page;
}

/**
 * The milliseconds since the address, or the last press, until all of these texts are drawn; without
 * texts, until anything new is.
 */
export const timeUntil = (page: Page, texts: string[], isPress = false) =>
  page.evaluate(
    async ({ texts, isPress }) => {
      const wait = (ask: (done: () => void) => void) => new Promise<void>(ask);
      if (isPress)
        await wait((done) =>
          document.addEventListener('touchend', () => done(), { capture: true }),
        );
      const start = isPress ? performance.now() : 0;
      await wait((done) => {
        // a message comes right after the frame, a timer only behind those of the app
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => done();
        const look = (changes: unknown[]) => {
          const { textContent } = document.body;
          const isDrawn = texts.every((text) => textContent.includes(text));
          if (!isDrawn || (texts.length === 0 && changes.length === 0)) return;
          observer.disconnect();
          requestAnimationFrame(() => port2.postMessage(''));
        };
        const observer = new MutationObserver(look);
        observer.observe(document, { childList: true, characterData: true, subtree: true });
        look([]);
      });
      return performance.now() - start;
    },
    { texts, isPress },
  );

export async function openProduct(page: Page) {
  const opened = timeUntil(page, ['por pieza', 'Total'], true);
  await shown(page, PRODUCT).tap();
  return opened;
}

/** A visit for which all is loaded anew. */
export async function visitFirst(page: Page) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Network.clearBrowserCache');
  await browser.detach();
  await page.reload({ waitUntil: 'commit' });
  return timeUntil(page, [PRICE]);
}

export async function visitAgain(page: Page) {
  await page.reload({ waitUntil: 'commit' });
  return timeUntil(page, [PRICE]);
}

/** Browsers compile a script anew on the second visit, and keep the result for all others. */
export async function visitTwice(page: Page) {
  for (const visit of [visitFirst, visitAgain]) {
    await visit(page);
    await page.waitForTimeout(LEFT_ALONE);
  }
}
