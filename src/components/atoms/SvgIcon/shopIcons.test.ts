import { readFileSync } from 'node:fs';
import path from 'node:path';

import { initialAppState } from '@/shell/initialAppState';
import { valueIsRecord } from '@/shell/values';

import shopIcons from './shopIcons.json';

const FONTS = path.join(__dirname, '../../../assets/fonts');

/** Returns the codes of all characters in a font, read from its "cmap" table in format 4. */
function charactersIn(family: string) {
  const file = readFileSync(path.join(FONTS, `${family}.ttf`));
  const cmap = file.readUInt32BE(file.indexOf('cmap') + 8);
  const ranges = cmap + file.readUInt32BE(cmap + 8);
  const length = file.readUInt16BE(ranges + 6);
  const at = (place: number) => file.readUInt16BE(ranges + 14 + place);
  return Array.from({ length: length / 2 }, (_, index) => index * 2).flatMap((place) => {
    const [start, end] = [at(place + length + 2), at(place)];
    return Array.from({ length: end - start + 1 }, (_, index) => start + index);
  });
}

test.each(Object.entries(shopIcons))('the font of %s contains all its icons', (family, icons) => {
  const drawn = charactersIn(family);
  const missing = Object.entries(icons).filter(([, code]) => !drawn.includes(code));
  expect(missing).toEqual([]); // to fix this: npm run fonts
});

/** Finds the icons that pages and menus have before any flow changes them. */
function iconsIn(value: unknown): string[] {
  if (typeof value !== 'object' || value === null) return [];
  const inside = Object.values(value).flatMap(iconsIn);
  const { tag, src } = value as { tag?: unknown; src?: unknown };
  if (tag !== 'icon' || !valueIsRecord(src)) return inside;
  return [`${src.family}/${String(src.name).replace(/_/g, '-')}`, ...inside];
}

test('no page of the shop loads the complete icon fonts', () => {
  const packed = Object.entries(shopIcons).flatMap(([family, icons]) =>
    Object.keys(icons).map((name) => `${family}/${name}`),
  );
  const { pages, menus } = initialAppState.buildOrders;
  const missing = iconsIn({ pages, menus }).filter((icon) => !packed.includes(icon));
  expect(missing).toEqual([]); // to fix this: npm run fonts NAME
});
