import type { BrowserContext, Locator } from 'playwright-core';

type Tap = Locator['tap'];
type Taps = Record<'tap' | 'click', Tap>;

/** Notes in `wasIgnored` whether the app has ignored the last tap. */
const WATCH = `
  const isIgnoring = () => document.documentElement.hasAttribute('data-ignores-taps');
  addEventListener('pointerdown', () => (globalThis.wasIgnored = false), true);
  addEventListener('click', () => (globalThis.wasIgnored = isIgnoring()), true);`;

const patient = (tap: Tap): Tap =>
  async function (this: Locator, options = {}) {
    // a trial taps nothing, so it waits until the app would accept a tap
    const check = options.trial ? 'isIgnoring()' : 'wasIgnored';
    do await tap.call(this, options);
    while (
      await this.page()
        .evaluate(check)
        .catch(() => false)
    ); // fails if the tap closes the page
  };

let isPatient = false;

/**
 * Makes `tap` and `click` of the browser tests try again if the app has ignored them, as a shopper
 * would: the app ignores taps for a moment after something has opened or closed.
 */
export async function repeatIgnoredTaps(context: BrowserContext) {
  await context.addInitScript(WATCH);
  if (isPatient) return;
  isPatient = true;
  const page = await context.newPage();
  const taps = Object.getPrototypeOf(page.locator('html')) as Taps;
  Object.assign(taps, { tap: patient(taps.tap), click: patient(taps.click) });
  await page.close();
}
