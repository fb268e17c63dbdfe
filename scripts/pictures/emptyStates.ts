import { amber, deepGreen, green, ink, paleGreen, white } from '../../cloud/pictures/colours';
import { drawing, emoji } from '../../cloud/pictures/drawing';

const emptyState = (body: string) =>
  drawing(
    240,
    200,
    `<circle cx="120" cy="100" r="92" fill="${paleGreen}"/>
    <ellipse cx="120" cy="166" rx="56" ry="7" fill="${ink}" opacity=".08"/>${body}`,
  );

export const emptyCart = () => emptyState(emoji('basket', { x: 58, y: 40, size: 124 }));

const heart = 'M120 152C86 126 66 106 66 80a28 28 0 0 1 54-11 28 28 0 0 1 54 11c0 26-20 46-54 72z';
export const noFavourites = () =>
  emptyState(
    `<clipPath id="heart"><path d="${heart}"/></clipPath>
    <g clip-path="url(#heart)"><path d="${heart}" fill="${deepGreen}"/>
    <path d="${heart}" fill="${green}" transform="translate(10 -3)"/></g>
    <ellipse cx="153" cy="76" rx="8" ry="13" transform="rotate(28 153 76)" fill="#408269"/>`,
  );

export const nothingFound = () =>
  emptyState(
    `<path d="M140 118l30 30" stroke="${amber}" stroke-width="20" stroke-linecap="round"/>
    <circle cx="108" cy="86" r="42" fill="#CFE6F2" stroke="${green}" stroke-width="11"/>
    <path d="M84 84a25 25 0 0 1 22-23" stroke="${white}" stroke-width="7" fill="none" stroke-linecap="round"/>`,
  );

export const noConnection = () =>
  emptyState(
    `<g fill="none" stroke-width="14" stroke-linecap="round" stroke="#A9C7BC">
    <path d="M59 78a86 86 0 0 1 122 0"/><path d="M80 102a57 57 0 0 1 80 0"/><path d="M101 125a27 27 0 0 1 38 0"/></g>
    <circle cx="120" cy="147" r="10" fill="${green}"/>
    <circle cx="164" cy="128" r="27" fill="${amber}" stroke="${paleGreen}" stroke-width="7"/>
    <path d="M164 115v14M164 140v.1" stroke="${ink}" stroke-width="6" stroke-linecap="round"/>`,
  );
