import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

import type { Page } from 'playwright-core';

import { WEB_FOLDER } from '../../e2e/build';
import { openShop, see, shown, signIn, type Shop } from '../../e2e/shopper';

/** Milliseconds for the app to load its lazy chunks and for the browser to cache compiled code. */
const LEFT_ALONE = 3000;
export const [PRODUCT, PRICE] = ['LECHE ENTERA 1 L A', '$32.00'];

export function openBuiltShop() {
  if (!existsSync(path.join(WEB_FOLDER, 'index.html'))) {
    const { status } = spawnSync('npx', ['tsx', 'e2e/build.ts'], { stdio: 'inherit' });
    if (status !== 0) throw new Error('The app could not be packed');
  }
  return openShop();
}

/** Opens the shop on a phone where a member is signed in and has already seen the home page. */
export async function openPhone(shop: Shop, baseURL: string) {
  const page = await shop.phone({ baseURL });
  await signIn(page, 'ana');
  await see(page, PRODUCT, PRICE);
  return page;
}

/**
 * Returns the milliseconds until all texts are rendered. If `texts` is empty, it waits until
 * anything on the page changes. The time starts with the navigation, or with the next press if
 * `isPress` is true.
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
        // Ends the measurement with `postMessage`, which arrives right after the frame. A
        // `setTimeout` would have to wait for the app's own timers.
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

/** Prepares for later visits: browsers only cache compiled scripts on the second visit. */
export async function visitTwice(page: Page) {
  for (const visit of [visitFirst, visitAgain]) {
    await visit(page);
    await page.waitForTimeout(LEFT_ALONE);
  }
}
