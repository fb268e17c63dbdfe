import { openShop, signIn, see } from '../e2e/shopper';
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { SourceMapConsumer } from 'source-map-js';
const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, hasTouch: true, isMobile: true, locale: 'es-MX' };
const MARK = `globalThis.__name = (v) => v;
new MutationObserver((_, o) => { if (document.body?.textContent.includes('$32.00')) { o.disconnect(); globalThis.seenAt = performance.now(); requestAnimationFrame(()=>setTimeout(()=>globalThis.drawnAt = performance.now())); }
}).observe(document, { childList: true, subtree: true, characterData: true });`;
void (async () => {
  const shop = await openShop();
  const first = await shop.phone(); await signIn(first, 'ana'); await see(first, 'LECHE ENTERA 1 L A', '$32.00'); await first.waitForTimeout(500);
  const storageState = await first.context().storageState({ indexedDB: true }); await first.context().close();
  const context = await shop.browser.newContext({ ...PHONE, storageState }); await context.addInitScript(MARK);
  const dir = process.env.WEB_FOLDER + '/_expo/static/js/web/'; const f = readdirSync(dir).find((n) => n.startsWith('index') && n.endsWith('.js'))!;
  const map = new SourceMapConsumer(JSON.parse(readFileSync(dir + f + '.map', 'utf8')));
  const self: any = {}, total: any = {}; const R = 5; let wall = 0;
  for (let n = 0; n < R + 3; n++) {
    const page = await context.newPage(); const cdp = await context.newCDPSession(page);
    await cdp.send('Profiler.enable'); await cdp.send('Profiler.setSamplingInterval', { interval: 200 }); if (n >= 3) await cdp.send('Profiler.start');
    await page.goto(shop.cloud.url); await page.waitForFunction(() => (globalThis as any).drawnAt);
    wall += n >= 3 ? await page.evaluate(() => (globalThis as any).drawnAt) : 0;
    if (n < 3) { await page.close(); continue; }
    const { profile } = await cdp.send('Profiler.stop'); await page.close();
    const by = new Map(profile.nodes.map((x: any) => [x.id, x])); const parent = new Map(); for (const x of profile.nodes) for (const c of x.children ?? []) parent.set(c, x.id);
    const name = (x: any) => { const c = x.callFrame; if (!c.url.includes('index-')) return c.functionName + ' ' + c.url.slice(-20); const o = map.originalPositionFor({ line: c.lineNumber + 1, column: c.columnNumber }); return (c.functionName || '(anon)') + ' ' + (o.source ?? '?').replace(/.*node_modules\//, '') + ':' + o.line; };
    const names = new Map(profile.nodes.map((x: any) => [x.id, name(x)]));
    profile.samples!.forEach((id: number, i: number) => { const dt = profile.timeDeltas![i]! / 1000 / R; self[names.get(id)!] = (self[names.get(id)!] ?? 0) + dt; const seen = new Set(); for (let p: any = id; p; p = parent.get(p)) { const nm = names.get(p)!; if (!seen.has(nm)) { seen.add(nm); total[nm] = (total[nm] ?? 0) + dt; } } });
  }
  const top = (o: any, n: number) => Object.entries(o).sort((a: any, b: any) => b[1] - a[1]).slice(0, n).map(([k, v]: any) => v.toFixed(1).padStart(7) + ' ' + k).join('\n');
  console.log('drawn at', wall / R); console.log('SELF\n' + top(self, 45)); console.log('TOTAL\n' + top(total, 130));
  await shop.browser.close(); await shop.close(); process.exit(0);
})();
