import { amber, green, ink, paleGreen, white } from './colours';
import { drawing } from './drawing';

const petals = Array.from({ length: 12 }, (_, index) => (index * Math.PI) / 6)
  .map((angle) => [32 + 24 * Math.cos(angle), 32 + 24 * Math.sin(angle)].map((at) => at.toFixed(2)))
  .map(([x, y]) => `<circle cx="${x}" cy="${y}" r="7.2"/>`)
  .join('');
const sealFace = (fill: string, mark: string) =>
  `<g fill="${fill}"><circle cx="32" cy="32" r="26"/>${petals}</g>${mark}`;
const seal = (fill: string, mark: string) => drawing(64, 64, sealFace(fill, mark), 3);

export const clubSeal = () =>
  sealFace(
    green,
    `<path d="M32 17l4.6 9.6 10.4 1.4-7.6 7.3 1.9 10.4L32 40.6l-9.3 5.1 1.9-10.4-7.6-7.3 10.4-1.4z" fill="${amber}"/>`,
  );

/** The ribbons that mark products on offer, by offer type. 103 is a bonus on the club card. */
export const ribbons: Record<string, () => string> = {
  101: () =>
    seal(
      amber,
      `<g fill="none" stroke="${ink}" stroke-width="4.6" stroke-linecap="round">
      <circle cx="24" cy="25" r="5"/><circle cx="40" cy="40" r="5"/><path d="M42 21 22 44"/></g>`,
    ),
  103: () => drawing(64, 64, clubSeal(), 3),
  general: () =>
    seal(
      amber,
      `<path d="M20 19h11a4 4 0 0 1 2.8 1.2l12 12a4 4 0 0 1 0 5.6l-8.6 8.6a4 4 0 0 1-5.6 0l-12-12A4 4 0 0 1 18.4 31.600V20.600A1.6 1.6 0 0 1 20 19z" fill="${ink}"/>
      <circle cx="25.5" cy="26" r="2.8" fill="${amber}"/>`,
    ),
};

const pin = (fill: string, mark: string) =>
  drawing(
    48,
    60,
    `<path d="M24 58C10 40 3 33 3 22a21 21 0 0 1 42 0c0 11-7 18-21 36z" fill="${fill}" stroke="${white}" stroke-width="3"/>${mark}`,
    3,
  );

export const pins = {
  lugar: () => pin(green, `<circle cx="24" cy="22" r="8" fill="${white}"/>`),
  casa: () => pin(amber, `<path d="M24 12 13 21.5h3V31h6v-6h4v6h6v-9.5h3z" fill="${ink}"/>`),
  tienda: () =>
    pin(
      green,
      `<path d="M15 13h18l2 6a3 3 0 0 1-3.7 3 3.5 3.5 0 0 1-3.6 0 3.5 3.5 0 0 1-3.7 0 3.5 3.5 0 0 1-3.7 0 3.5 3.5 0 0 1-3.6 0A3 3 0 0 1 13 19zM16 24h16v8H16z" fill="${white}"/>`,
    ),
  repartidor: () =>
    pin(
      ink,
      `<path d="M11 14h15v14H11zM27.5 18h5l4 5v5h-9z" fill="${white}"/>
      <g fill="${white}" stroke="${ink}" stroke-width="1.8"><circle cx="17" cy="28.5" r="3.4"/><circle cx="31" cy="28.5" r="3.4"/></g>`,
    ),
};

/** The placeholder for a shopper without a photo. */
export const avatar = () =>
  drawing(
    128,
    128,
    `<rect width="128" height="128" fill="${paleGreen}"/>
    <circle cx="64" cy="50" r="22" fill="${green}"/><path d="M20 128c0-28 18-46 44-46s44 18 44 46z" fill="${green}"/>`,
  );

/** The placeholder for a product without a photo. */
export const noPhoto = () =>
  drawing(
    256,
    256,
    `<rect width="256" height="256" fill="${paleGreen}"/>
    <path d="M70 104h116l-10 86a12 12 0 0 1-12 10H92a12 12 0 0 1-12-10z" fill="#A9C7BC"/>
    <path d="M98 118V88a30 30 0 0 1 60 0v30" fill="none" stroke="#408269" stroke-width="9" stroke-linecap="round"/>`,
  );

/** A map of streets in dark colours, because white text is drawn over it. */
export const townGround = () =>
  drawing(
    400,
    300,
    `<rect width="400" height="300" fill="#3F4542"/><path d="M230 70h80v60h-80z" fill="#084830"/>
    <path d="M-10 60h420M-10 140h420M-10 240h420M60-10v320M220-10v320M320-10v320M-10 300 180-10" fill="none" stroke="#535956" stroke-width="10"/>`,
  );

export const blocked = () =>
  drawing(
    64,
    64,
    `<g fill="none" stroke="${white}" stroke-width="7"><circle cx="32" cy="32" r="25"/><path d="M14.500 14.500l35 35"/></g>`,
  );
