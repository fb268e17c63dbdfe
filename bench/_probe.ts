import { openShop, signIn, see } from '../e2e/shopper';
import { writeFileSync } from 'node:fs';
const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, hasTouch: true, isMobile: true, locale: 'es-MX' };
const MARK = `
globalThis.__name = (v) => v;
new MutationObserver((_, o) => {
  if (!globalThis.firstText && document.body?.innerText?.length > 3) globalThis.firstText = performance.now();
  if (document.body?.textContent.includes('$32.00')) { o.disconnect(); globalThis.seenAt = performance.now(); requestAnimationFrame(()=>setTimeout(()=>globalThis.drawnAt = performance.now())); }
}).observe(document, { childList: true, subtree: true, characterData: true });`;
void (async () => {
  const shop = await openShop();
  try {
  const first = await shop.phone();
  await signIn(first, 'ana');
  await see(first, 'LECHE ENTERA 1 L A', '$32.00');
  await first.waitForTimeout(1000);
  const storageState = await first.context().storageState({ indexedDB: true });
  await first.context().close();
  for (let n = 0; n < 4; n++) {
    const context = await shop.browser.newContext({ ...PHONE, storageState });
    await context.addInitScript(MARK);
    for (let m = 0; m < 3; m++) {
      const page = await context.newPage();
      const cdp = await context.newCDPSession(page);
      const trace = n === 3 && process.env.TRACE;
      if (trace) await shop.browser.startTracing(page, { path: `/tmp/speed/x/trace${m}.json` });
      const reqs: any[] = []; const t0 = Date.now();
      page.on('request', (r) => reqs.push([Date.now() - t0, r.method(), r.url().slice(0, 140)]));
      page.on('websocket', (w) => { w.on('framesent', (f) => reqs.push([Date.now() - t0, 'ws>', String(f.payload).slice(0, 160)])); w.on('framereceived', (f) => reqs.push([Date.now() - t0, 'ws<', String(f.payload).slice(0, 160)])); });
      shop.cloud.log.entries.length;
      await page.goto(shop.cloud.url);
      await page.waitForFunction(() => (globalThis as any).drawnAt, undefined, { timeout: 20000 });
      const t = await page.evaluate(() => [(globalThis as any).firstText, (globalThis as any).seenAt, (globalThis as any).drawnAt, performance.getEntriesByType('paint').map((e) => e.name.slice(0, 12) + Math.round(e.startTime)).join(), performance.getEntriesByType('resource').filter((e) => e.name.endsWith('.js')).map((e: any) => Math.round(e.responseEnd) + ':' + e.transferSize).join()]);
      console.log(n, m, JSON.stringify(t));
      if (n === 3 && process.env.TRACE) { await shop.browser.stopTracing(); }
      if (n === 3) writeFileSync(`/tmp/speed/x/reqs${m}.txt`, reqs.map((r) => r.join(' ')).join('\n'));
      await page.close();
    }
    await context.close();
  }
  } finally { await shop.close(); }
})();
