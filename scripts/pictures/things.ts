import { leaves } from '../../cloud/pictures/brand';
import { amber, deepGreen, green, ink, softInk, white } from '../../cloud/pictures/colours';

const glass = '#CFE6F2';

export const shadow = (x: number, y: number, width: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${Math.max(3, width / 18)}" fill="${ink}" opacity=".1"/>`;

export const at = (x: number, y: number, scale: number, body: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${body}</g>`;

const wheel = (x: number) =>
  `<circle cx="${x}" cy="78" r="14" fill="${ink}"/><circle cx="${x}" cy="78" r="6" fill="#D2D3D3"/>`;

/** The store's van, 160 wide and 92 high, driving to the right. */
export const van = () =>
  `${shadow(80, 92, 160)}
  <path d="M8 0h92a6 6 0 0 1 6 6v70H2V6a6 6 0 0 1 6-6z" fill="${green}"/><path d="M2 58h104v18H2z" fill="${deepGreen}"/>
  <path d="M106 20h24a10 10 0 0 1 8.6 5l13 22a12 12 0 0 1 1.6 6v23H106z" fill="${white}"/>
  <path d="M106 58h47.2v18H106z" fill="#DCE3E8"/>
  <path d="M114 28h14a6 6 0 0 1 5.2 3l8.8 16h-28z" fill="${glass}"/>
  <rect x="146" y="56" width="9" height="9" rx="4" fill="${amber}"/>
  <rect y="73" width="158" height="7" rx="3.5" fill="${softInk}"/>${wheel(32)}${wheel(126)}
  ${at(32, 3, 0.72, leaves())}`;

const stripes = [0, 1, 2, 3, 4, 5, 6]
  .map((index) => {
    const left = 4 + index * 16;
    return `<path d="M${left} 18h16v20a8 8 0 0 1-16 0z" fill="${index % 2 ? white : green}"/>`;
  })
  .join('');

/** The store, 120 wide and 92 high. */
export const store = () =>
  `${shadow(60, 92, 124)}<path d="M10 24h100v68H10z" fill="#FBF0DC"/><path d="M84 24h26v68H84z" fill="#F2E2C4"/>
  <rect x="20" y="52" width="42" height="26" rx="3" fill="${glass}"/><rect x="72" y="52" width="26" height="40" rx="3" fill="${amber}"/>
  <circle cx="92" cy="73" r="2.5" fill="${ink}"/><rect x="4" y="6" width="112" height="14" rx="4" fill="${deepGreen}"/>${stripes}`;

const key = (x: number, y: number, fill = '#D2D3D3') =>
  `<rect x="${x}" y="${y}" width="9" height="8" rx="2.5" fill="${fill}"/>`;
const keys = [54, 65, 76].flatMap((y) => [11, 22.5, 34].map((x) => key(x, y))).join('');

/** A card reader with its receipt, 60 wide and 92 high. */
export const terminal = () =>
  `<path d="M14 0h32v22H14z" fill="${white}"/><path d="M20 7h20M20 13h12" stroke="#A5A7A6" stroke-width="3" stroke-linecap="round"/>
  <rect x="4" y="16" width="52" height="76" rx="9" fill="${softInk}"/><path d="M46 16h1a9 9 0 0 1 9 9v58a9 9 0 0 1-9 9h-1z" fill="${ink}"/>
  <rect x="11" y="25" width="32" height="19" rx="3" fill="#7BD3A5"/>
  ${keys}${key(34, 76, amber)}`;
