import { amber, deepGreen, green, white } from './colours';
import { drawing } from './drawing';
import { textOutlines } from './textOutlines';

/** The logo's two leaves, 60 wide and 60 high, which meet at the bottom in the middle. */
export const leaves = (left = white) =>
  `<path d="M31 60C10 52 0 32 4 6c19 5 30 24 27 54z" fill="${left}"/>
  <path d="M33 60c-2-22 8-38 27-44 2 22-8 38-27 44z" fill="${amber}"/>`;

/** The leaves above the name "Velmora", centred at (x, y). */
export const logo = (x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">
  <g transform="translate(-32 -66)">${leaves()}</g>
  ${textOutlines('Velmora', { x: 0, y: 34, size: 40, fill: white, align: 'centre' })}</g>`;

/** The leaves to the left of the name "Velmora", on a transparent background. */
export const wordmark = (fill: string) =>
  drawing(
    160,
    44,
    `<g transform="translate(0 2) scale(.62)">${leaves(fill)}</g>${textOutlines('Velmora', { x: 48, y: 34, size: 28, fill })}`,
    3,
  );

export const logoOnGreen = () =>
  drawing(256, 256, `<rect width="256" height="256" fill="${green}"/>${logo(128, 140, 1.25)}`);

export const clubCardFace = () =>
  `<rect width="310" height="190" fill="${green}"/><circle cx="282" cy="30" r="104" fill="${deepGreen}"/>
  <g transform="translate(24 40) scale(1.5)">${leaves()}</g>
  ${textOutlines('Club', { x: 140, y: 116, size: 56, fill: white })}`;
export const clubCard = () => drawing(310, 190, clubCardFace());
