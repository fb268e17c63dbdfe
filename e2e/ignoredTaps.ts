import type { BrowserContext, Locator, Page } from 'playwright-core';

type Tap = Locator['tap'];
type Taps = Record<'tap' | 'click', Tap>;

/** Notes in `ignored` for each tap whether the app has ignored it. */
const WATCH = `
  globalThis.ignored = [];
  globalThis.isIgnoring = () => document.documentElement.hasAttribute('data-ignores-taps');
  addEventListener('click', () => ignored.push(isIgnoring()), true);`;

/** Evaluates an expression in the page. Returns false if the tap has closed the page. */
const ask = (page: Page, question: string) => page.evaluate(question).catch(() => false);

/**
 * Taps again if the app has ignored all taps, as a shopper would: the app ignores taps for a moment
 * after something has opened or closed.
 */
export async function untilAccepted(page: Page, tap: () => Promise<unknown>) {
  do {
    await ask(page, 'ignored = []');
    await tap();
  } while (await ask(page, 'ignored.length > 0 && ignored.every(Boolean)'));
}

const patient = (tap: Tap): Tap =>
  async function (this: Locator, options = {}) {
    const page = this.page();
    if (!options.trial) return untilAccepted(page, () => tap.call(this, options));
    // a trial taps nothing, so it waits until the app would accept a tap
    do await tap.call(this, options);
    while (await ask(page, 'isIgnoring()'));
  };

let isPatient = false;

/** Makes `tap` and `click` of all browser tests try again if the app has ignored them. */
export async function repeatIgnoredTaps(context: BrowserContext) {
  await context.addInitScript(WATCH);
  if (isPatient) return;
  isPatient = true;
  const page = await context.newPage();
  const taps = Object.getPrototypeOf(page.locator('html')) as Taps;
  Object.assign(taps, { tap: patient(taps.tap), click: patient(taps.click) });
  await page.close();
}
