import { clubCardFace, logo } from '../../cloud/pictures/brand';
import { amber, deepGreen, green, ink, white } from '../../cloud/pictures/colours';
import { drawing, emojis } from '../../cloud/pictures/drawing';
import { clubSeal } from '../../cloud/pictures/marks';
import { groceries } from '../../cloud/pictures/products';
import { textOutlines } from '../../cloud/pictures/textOutlines';

import { at, shadow, van } from './things';

/** Some pages crop this picture to its middle band, which has to show the logo and little else. */
export const freshMarket = () =>
  drawing(
    390,
    520,
    `<rect width="390" height="520" fill="${green}"/>${emojis([
      ['avocado', -14, -18, 118, -18],
      ['tomato', 118, -26, 92, 10],
      ['baguette-bread', 214, -6, 112, 18],
      ['lemon', 322, 22, 94, 24],
      ['cheese-wedge', 22, 110, 88, -12],
      ['leafy-green', 108, 74, 84, 14],
      ['strawberry', 206, 104, 64, -16],
      ['watermelon', 286, 122, 86, -12],
      ['carrot', -30, 214, 96, -30],
      ['red-apple', 338, 214, 86, 14],
      ['egg', 14, 322, 58, -18],
      ['mango', 84, 372, 82, 10],
      ['croissant', 188, 372, 84, -14],
      ['ear-of-corn', 286, 322, 92, 10],
      ['kiwi-fruit', -22, 404, 96, -14],
      ['pineapple', 94, 462, 92, 18],
      ['tangerine', 196, 470, 74],
      ['butter', 276, 440, 100, -10],
      ['strawberry', 352, 408, 60, 16],
    ])}${logo(195, 262, 1.3)}`,
  );

const wideScene = (ground: string, body: string) =>
  drawing(390, 220, `<rect width="390" height="220" fill="${ground}"/>${body}`);

const door = `<rect x="146" y="22" width="98" height="166" rx="8" fill="${white}"/>
  <rect x="154" y="30" width="82" height="158" rx="3" fill="${green}"/>
  <path d="M222 30h11a3 3 0 0 1 3 3v155h-14z" fill="${deepGreen}"/>
  <rect x="166" y="42" width="44" height="42" rx="4" fill="#CFE6F2"/><path d="M188 42v42M166 63h44" stroke="${white}" stroke-width="4"/>
  <rect x="166" y="98" width="44" height="72" rx="4" fill="${deepGreen}"/><circle cx="218" cy="112" r="5" fill="${amber}"/>`;
const windowWithShutters = `<rect x="36" y="48" width="68" height="72" rx="5" fill="${white}"/>
  <rect x="43" y="55" width="54" height="58" rx="2" fill="#CFE6F2"/><path d="M70 55v58M43 84h54" stroke="${white}" stroke-width="4"/>
  <path d="M14 48h20v72H14zM106 48h20v72h-20z" fill="#408269"/><rect x="30" y="120" width="80" height="8" rx="3" fill="#D9A98C"/>`;
const houseNumber = `<rect x="262" y="62" width="36" height="26" rx="6" fill="${ink}"/>
  ${textOutlines('10', { x: 280, y: 81, size: 16, fill: white, align: 'centre' })}`;

export const toYourDoor = () =>
  wideScene(
    '#FBE6DC',
    `${windowWithShutters}${houseNumber}<path d="M0 188h390v32H0z" fill="#E8C9B4"/>${door}
    <path d="M134 188h122l10 14H124z" fill="#8A5A3C"/>
    ${shadow(330, 194, 70)}${emojis([['potted-plant', 282, 100, 96]])}
    ${shadow(195, 207, 112)}${at(119, 79, 0.6, groceries())}`,
  );

export const saveWithTheClub = () =>
  wideScene(
    '#FADFA8',
    `<circle cx="195" cy="110" r="160" fill="#FBE7C0"/><circle cx="195" cy="110" r="116" fill="#FDF1DC"/>
    <clipPath id="card"><rect width="310" height="190" rx="20"/></clipPath>
    <g transform="rotate(-7 195 110)">
    <rect x="101" y="58" width="196" height="120" rx="13" fill="${ink}" opacity=".14"/>
    ${at(97, 50, 0.632, `<g clip-path="url(#card)">${clubCardFace()}</g>`)}</g>
    ${at(258, 22, 1.1, `<circle cx="32" cy="32" r="36" fill="${white}"/>${clubSeal()}`)}
    ${emojis([
      ['coin', 30, 32, 56, -12],
      ['coin', 62, 142, 66, 10],
      ['coin', 322, 108, 58, 14],
      ['coin', 274, 160, 44, -8],
      ['coin', -14, 98, 48],
      ['coin', 350, 10, 42, 10],
    ])}`,
  );

const house = (x: number, wall: string, roof: string) =>
  at(
    x,
    86,
    1,
    `<path d="M6 30h56v62H6z" fill="${wall}"/><path d="M34 0 0 32h68z" fill="${roof}"/>
    <rect x="16" y="44" width="14" height="16" rx="2" fill="${white}"/><rect x="38" y="44" width="14" height="16" rx="2" fill="${white}"/>`,
  );

export const onItsWay = () =>
  wideScene(
    '#D9E8F3',
    `<circle cx="78" cy="52" r="24" fill="#FADFA8"/>
    <g fill="${white}"><rect x="118" y="34" width="72" height="18" rx="9"/><rect x="138" y="22" width="34" height="26" rx="13"/></g>
    <path d="M0 150c60-46 130-52 200-22s130 18 190-14v80H0z" fill="#BFDDC9"/>
    ${house(6, '#FBE6DC', '#C9562B')}${house(308, '#FBF0DC', green)}
    ${emojis([
      ['deciduous-tree', 44, 94, 80],
      ['evergreen-tree', 276, 100, 74],
    ])}
    <path d="M0 168h390v52H0z" fill="#6E7371"/><path d="M0 168h390v5H0z" fill="#E8E9E9"/>
    <path d="M-6 204h402" stroke="${white}" stroke-width="4" stroke-dasharray="26 18"/>
    ${at(106, 80, 1.15, van())}
    <path d="M342 82c-15-18-22-25-22-37a22 22 0 0 1 44 0c0 12-7 19-22 37z" fill="${amber}" stroke="${white}" stroke-width="3"/>
    <circle cx="342" cy="45" r="8" fill="${ink}"/>`,
  );
