import { ink } from './colours';
import { drawing, emoji } from './drawing';

const grounds = {
  green: '#E6F1E4',
  cream: '#FBF0DC',
  peach: '#FBE6DC',
  sky: '#E3EEF5',
  lilac: '#ECE7F4',
  sand: '#F2ECE1',
  rose: '#F9E4E6',
  mint: '#DDF0EA',
};
export type Ground = keyof typeof grounds;

/** `body` should only fill the middle 60 % of the square, because wide frames crop the rest. */
export const onGround = (ground: Ground, shadowWidth: number, body: string, shadowY = 214) =>
  drawing(
    256,
    256,
    `<rect width="256" height="256" fill="${grounds[ground]}"/><g transform="translate(0 -5)">
      <ellipse cx="128" cy="${shadowY}" rx="${shadowWidth}" ry="7" fill="${ink}" opacity=".08"/>${body}</g>`,
  );

export const single = (ground: Ground, name: string, size: number) =>
  onGround(
    ground,
    size * 0.36,
    emoji(name, { x: 128 - size / 2, y: 124 - size / 2, size }),
    130 + size / 2,
  );
