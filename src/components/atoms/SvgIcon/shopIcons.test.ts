import { readFileSync } from 'node:fs';
import path from 'node:path';

import { initialAppState } from '@/shell/initialAppState';
import { valueIsRecord } from '@/shell/values';

import shopIcons from './shopIcons.json';

const FONTS = path.join(__dirname, '../../../assets/fonts');

/** The characters that a font draws: the ranges of its table "cmap" in format 4. */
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

test.each(Object.entries(shopIcons))('the font of %s draws each of its icons', (family, icons) => {
  const drawn = charactersIn(family);
  const missing = Object.entries(icons).filter(([, code]) => !drawn.includes(code));
  expect(missing).toEqual([]); // npm run fonts
});

/** The icons that pages begin with. */
function iconsIn(value: unknown): string[] {
  if (typeof value !== 'object' || value === null) return [];
  const inside = Object.values(value).flatMap(iconsIn);
  const { tag, src } = value as { tag?: unknown; src?: unknown };
  if (tag !== 'icon' || !valueIsRecord(src)) return inside;
  return [`${src.family}/${String(src.name).replace(/_/g, '-')}`, ...inside];
}

test('no page waits for the fonts with all icons there are', () => {
  const packed = Object.entries(shopIcons).flatMap(([family, icons]) =>
    Object.keys(icons).map((name) => `${family}/${name}`),
  );
  const { pages, menus } = initialAppState.buildOrders;
  const missing = iconsIn({ pages, menus }).filter((icon) => !packed.includes(icon));
  expect(missing).toEqual([]); // npm run fonts NAME
});
