/** Draws all pictures that are packed into the app: `npx tsx scripts/pictures.ts`. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { chromium, type Page } from 'playwright-core';

import { packedPictures } from './pictures/packed';
import { findChromium } from './tools.mjs';

const folder = join(__dirname, '../src/assets/images');
const mostBytes = 60_000;

/** Takes a screenshot. For photos it uses the highest quality that keeps them below `mostBytes`. */
async function shoot(page: Page, file: string) {
  if (file.endsWith('.png')) return page.screenshot({ type: 'png', omitBackground: true });
  for (let quality = 90; quality > 50; quality -= 5) {
    const photo = await page.screenshot({ type: 'jpeg', quality });
    if (photo.length <= mostBytes) return photo;
  }
  throw new Error(`${file} is too large at every quality: make it narrower`);
}

async function main() {
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--no-sandbox'],
  });
  const page = await browser.newPage();
  for (const [file, draw, width] of packedPictures) {
    const svg = draw();
    const [, across = 1, down = 1] = (/viewBox="0 0 (\d+) (\d+)"/.exec(svg) ?? []).map(Number);
    await page.setViewportSize({ width, height: Math.round((width * down) / across) });
    await page.setContent(
      `<style>body{margin:0}svg{display:block;width:100vw;height:100vh}</style>${svg}`,
    );
    const picture = await shoot(page, file);
    if (picture.length > mostBytes) throw new Error(`${file} has ${picture.length} bytes`);
    mkdirSync(dirname(join(folder, file)), { recursive: true });
    writeFileSync(join(folder, file), picture);
    console.log(`${file}: ${Math.ceil(picture.length / 1000)} kB`);
  }
  await browser.close();
}

void main();
