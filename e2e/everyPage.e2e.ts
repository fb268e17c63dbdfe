import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';

import type { AxeResults } from 'axe-core';

import { visitEveryPage } from './everyPage';
import { openShopFor } from './shopper';

const axe = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

const shop = openShopFor('all');

/**
 * Returns whether the open page lacks a heading. axe does not report this: it mistakes the app's
 * full-screen pages for dialogs, which need no heading.
 */
function lacksHeading() {
  const isInReach = (selector: string) =>
    [...document.querySelectorAll(selector)].some((node) => !node.closest('[inert]'));
  return isInReach('[role="region"]') && !isInReach('h1');
}

test('every page has a heading and no accessibility problems', async () => {
  const found: string[] = [];
  await visitEveryPage(shop, async (page, name) => {
    if (await page.evaluate(lacksHeading)) found.push(`${name}: no heading of its own`);
    await page.evaluate(axe);
    const { violations } = (await page.evaluate('axe.run()')) as AxeResults;
    for (const { id, nodes } of violations) {
      found.push(...nodes.map(({ html }) => `${name}: ${id} ${html.slice(0, 200)}`));
    }
  });
  assert.deepEqual(found, []);
});
