import { pictureNames, pictureSlug, pictureSvg } from './index';

test.each([
  ['FRUTAS Y VERDURAS', 'FRUTAS-Y-VERDURAS'],
  ["BEBE'S", 'BEBES'],
  ['SALCHICHONERÍA / QUESOS', 'SALCHICHONERIA-QUESOS'],
])('%s becomes %s in a URL', (name, slug) => {
  expect(pictureSlug(name)).toBe(slug);
});

test.each(pictureNames)('%s is a valid SVG that needs no fonts', (name) => {
  const svg = pictureSvg(name) ?? '';
  const page = new DOMParser().parseFromString(svg, 'image/svg+xml');
  expect(page.querySelector('parsererror, text')).toBeNull();
  expect(svg).not.toMatch(/undefined|NaN/);
  expect(encodeURIComponent(name)).toBe(name);
});

test('an unknown name has no picture', () => {
  expect(pictureSvg('producto-1')).toBeUndefined();
  expect(pictureSvg('constructor')).toBeUndefined();
});
