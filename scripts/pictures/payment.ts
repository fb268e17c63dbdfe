import { amber, green, ink, paleGreen, white } from '../../cloud/pictures/colours';
import { drawing, emoji } from '../../cloud/pictures/drawing';
import { textOutlines } from '../../cloud/pictures/textOutlines';

import { at, store, terminal, van } from './things';

/**
 * Draws a delivery or payment method. Some pages crop the picture to a square, so everything
 * important must be in the middle 64 units.
 */
const tile = (body: string) =>
  drawing(96, 64, `<rect width="96" height="64" fill="${paleGreen}"/>${body}`);

export const delivery = () => tile(at(20, 16, 0.35, van()));
export const pickup = () => tile(at(23.5, 13, 0.41, store()));
export const cash = () => tile(emoji('dollar-banknote', { x: 22, y: 6, size: 52 }));
export const cardReader = () => tile(at(31, 7, 0.55, terminal()));

/** A neutral card with its brand in plain letters instead of a logo. */
export const card = (fill: string, name: string, size: number) => () =>
  tile(
    `<rect x="18" y="13" width="60" height="38" rx="5" fill="${fill}"/>
    <rect x="24" y="19" width="9" height="7" rx="2" fill="${amber}"/>
    ${name ? textOutlines(name, { x: 48, y: 44, size, fill: white, align: 'centre' }) : ''}`,
  );
export const plainCard = () =>
  tile(
    `<rect x="18" y="13" width="60" height="38" rx="5" fill="${green}"/><path d="M18 20h60v8H18z" fill="${ink}"/>
    <rect x="24" y="36" width="26" height="5" rx="2.5" fill="${white}"/><rect x="62" y="36" width="10" height="8" rx="2" fill="${amber}"/>`,
  );
