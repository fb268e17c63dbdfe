import { white } from './colours';
import { emoji } from './drawing';
import { textOutlines } from './textOutlines';

/** A package is lit from the left: `side` is the darker shade of `front`. */
type Colours = { front: string; side: string; top: string };

export const pouch = ({ front, side, top }: Colours, label: string) =>
  `<path d="M76 58h104l9 146a9 9 0 0 1-9 10H76a9 9 0 0 1-9-10z" fill="${front}"/>
  <path d="M76 58h104l1.5 24H74.5z" fill="${top}"/>
  <path d="M168 82h13.5l7.5 122a9 9 0 0 1-9 10h-12z" fill="${side}"/>${label}`;

export const bottle = ({ front, side, top }: Colours, label: string) =>
  `<rect x="112" y="36" width="32" height="20" rx="4" fill="${top}"/>
  <path d="M114 56h28v18c0 12 24 18 24 42v88a10 10 0 0 1-10 10h-56a10 10 0 0 1-10-10v-88c0-24 24-30 24-42z" fill="${front}"/>
  <path d="M142 56v18c0 12 24 18 24 42v88a10 10 0 0 1-10 10h-10V116c0-24-14-30-14-42V56z" fill="${side}"/>${label}`;

export const carton = (
  { front, side }: Omit<Colours, 'top'>,
  { picture, mark, scale = 1 }: { picture: string; mark: string; scale?: number },
) =>
  `<g transform="translate(128 214) scale(${scale}) translate(-128 -214)">
  <path d="M84 92 98 60h52l22 32z" fill="#F7F9FA"/><path d="M150 60l22 32h-24l-12-32z" fill="#DCE3E8"/>
  <rect x="95" y="44" width="58" height="17" rx="3" fill="${front}"/>
  <path d="M84 92h64v122H90a6 6 0 0 1-6-6z" fill="${white}"/>
  <path d="M148 92h24v116a6 6 0 0 1-6 6h-18z" fill="#E3E9ED"/>
  <path d="M84 156h64v40H84z" fill="${front}"/><path d="M148 156h24v40h-24z" fill="${side}"/>
  ${emoji(picture, { x: 94, y: 102, size: 44 })}
  ${textOutlines(mark, { x: 116, y: 186, size: 28, fill: white, align: 'centre' })}</g>`;
