import { openShop } from '../e2e/shopper';
void (async () => { const shop = await openShop();
 const ctx = await shop.browser.newContext({ viewport: { width: 390, height: 844 } }); const page = await ctx.newPage();
 page.on('request', (r) => console.log('REQ', r.url().slice(0,150))); page.on('pageerror', (e) => console.log('ERR', e.stack?.slice(0, 600))); page.on('console', (m) => console.log('LOG', m.text().slice(0, 400)));
 await page.goto(shop.cloud.url); await page.waitForTimeout(5000); console.log(await page.evaluate('document.body.innerText')); await page.screenshot({ path: '/tmp/speed/x/look.png' });
 await shop.browser.close(); await shop.close(); process.exit(0); })();
