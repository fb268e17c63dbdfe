import { icons } from '@iconify-json/fluent-emoji-flat';

export type Place = { x: number; y: number; size: number; turn?: number };

/** `scale` enlarges the SVG, so that it stays sharp in views that turn it into pixels first. */
export const drawing = (width: number, height: number, body: string, scale = 2) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" ` +
  `width="${width * scale}" height="${height * scale}">${body}</svg>`;

export function emoji(name: string, { x, y, size, turn = 0 }: Place) {
  const icon = icons.icons[name];
  if (!icon) throw new Error(`There is no emoji named "${name}"`);
  // Makes the ids inside each emoji unique, because one picture can contain several emojis.
  const prefix = `${name}_${x}_${y}_`;
  const body = icon.body.replace(/(id="|url\(#|href="#)/g, `$1${prefix}`);
  const half = size / 2;
  return `<g transform="translate(${x} ${y}) rotate(${turn} ${half} ${half}) scale(${size / 32})">${body}</g>`;
}

/** An emoji and its place: name, left, top, size, rotation in degrees. */
export type Thing = [name: string, x: number, y: number, size: number, turn?: number];
export const emojis = (things: Thing[]) =>
  things.map(([name, x, y, size, turn]) => emoji(name, { x, y, size, turn })).join('');
