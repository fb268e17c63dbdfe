import { readFileSync } from 'node:fs';
import path from 'node:path';

import type { Page } from 'playwright-core';

import { mediansOf, printFigure, repeat } from './shared/figures';
import { openSlowConnection } from './shared/slowConnection';
import {
  openBuiltShop,
  openPhone,
  openProduct,
  visitAgain,
  visitFirst,
  visitTwice,
} from './shared/visits';

const VISITS = 7;
/** Round trip time of a fair mobile connection, in milliseconds. */
const ROUND_TRIP = 80;

/** Compressed size of all scripts that the page has loaded, in kB. */
const scriptsOf = (page: Page) =>
  page.evaluate(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = files.filter(({ name }) => name.endsWith('.js'));
    return scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize / 1000, 0);
  });

/** Returns the milliseconds that the browser takes to parse the definition. */
function readDefinition(page: Page) {
  const packed = readFileSync(path.join(__dirname, '../generated/packed.json'), 'utf8');
  return page.evaluate((script) => {
    const start = performance.now();
    (0, eval)(script);
    return performance.now() - start;
  }, `JSON.parse((${packed}).text)`);
}

async function measure() {
  const shop = await openBuiltShop();
  const connection = await openSlowConnection(shop.cloud.port, { roundTrip: ROUND_TRIP });
  const near = await openPhone(shop, shop.cloud.url);
  const far = await openPhone(shop, connection.url);
  // alternates between the two phones, so that other load on the machine affects both
  const firstVisits = await repeat(VISITS, async () => ({
    near: { first: await visitFirst(near), scripts: await scriptsOf(near) },
    far: { first: await visitFirst(far) },
  }));
  await visitTwice(near);
  await visitTwice(far);
  const laterVisits = await repeat(VISITS, async () => ({
    near: {
      later: await visitAgain(near),
      product: await openProduct(near),
      definition: await readDefinition(near),
    },
    far: { later: await visitAgain(far) },
  }));
  connection.close();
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
