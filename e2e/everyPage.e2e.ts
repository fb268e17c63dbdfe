import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';

import type { AxeResults } from 'axe-core';

import { visitEveryPage } from './everyPage';
import { openShopFor } from './shopper';

const axe = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

const shop = openShopFor('all');

test('every page can be read out, and used without seeing or touching it', async () => {
  const found: string[] = [];
  await visitEveryPage(shop, async (page, name) => {
    await page.evaluate(axe);
    const { violations } = (await page.evaluate('axe.run()')) as AxeResults;
    for (const { id, nodes } of violations) {
      found.push(...nodes.map(({ html }) => `${name}: ${id} ${html.slice(0, 200)}`));
    }
  });
  assert.deepEqual(found, []);
});
