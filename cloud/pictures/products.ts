import { greengrocery } from '../seed/crops';

import { white } from './colours';
import { emoji, emojis } from './drawing';
import { onGround, single, type Ground } from './grounds';
import { bottle, carton, pouch } from './packages';

const coffee = () =>
  pouch(
    { front: '#6B4330', side: '#55331F', top: '#4A2C1C' },
    `<circle cx="124" cy="148" r="42" fill="#FBF0DC"/>${emoji('hot-beverage', { x: 94, y: 112, size: 60 })}`,
  );
const oil = () =>
  bottle(
    { front: '#F6C445', side: '#E5AC24', top: '#2E9E6B' },
    `<path d="M90 124h76v62H90z" fill="${white}"/><path d="M146 124h20v62h-20z" fill="#F0EDE4"/>
    ${emoji('sunflower', { x: 96, y: 128, size: 54 })}`,
  );
const rice = () =>
  pouch(
    { front: white, side: '#E6EBEA', top: '#D9473F' },
    `<path d="M71 176h114v22H71z" fill="#D9473F"/>${emoji('cooked-rice', { x: 88, y: 96, size: 74 })}`,
  );
const cola = () =>
  bottle(
    { front: '#4A2A22', side: '#38201A', top: '#D9473F' },
    `<path d="M90 124h76v52H90z" fill="#D9473F"/><path d="M146 124h20v52h-20z" fill="#B5352E"/>
    <path d="M98 156c12-18 24 8 36-6 6-7 14-6 20-2" stroke="${white}" stroke-width="7" fill="none" stroke-linecap="round"/>`,
  );
const petFood = (face: 'dog-face' | 'cat-face', look: Parameters<typeof pouch>[0]) =>
  pouch(
    look,
    `<circle cx="124" cy="146" r="44" fill="#FFF6E8"/>${emoji(face, { x: 90, y: 112, size: 68 })}`,
  );
const dogFood = () => petFood('dog-face', { front: '#E08A1E', side: '#C27312', top: '#B96F12' });
const catFood = () => petFood('cat-face', { front: '#7A57B8', side: '#614294', top: '#523680' });

const hamSlice = (x: number, y: number, rim: string, meat: string) =>
  `<ellipse cx="${x}" cy="${y}" rx="62" ry="54" fill="${rim}"/>
  <ellipse cx="${x}" cy="${y}" rx="54" ry="46" fill="${meat}"/>`;
const ham = () =>
  `${hamSlice(146, 120, '#F7C9BE', '#F08F8B')}${hamSlice(112, 142, '#FAD9CF', '#F5A29C')}
  <path d="M82 128c10-12 26-16 40-13M88 158c8 8 24 12 38 8M134 140c5 5 7 10 6 16"
    stroke="#FAD9CF" stroke-width="6" stroke-linecap="round" fill="none"/>`;

export const groceries = () =>
  emojis([
    ['baguette-bread', 118, 30, 96, -30],
    ['canned-food', 62, 66, 74, -8],
    ['carrot', 150, 72, 72, 20],
    ['red-apple', 104, 84, 58],
    ['basket', 50, 72, 156],
  ]);

const milkBrands: [brand: string, front: string, side: string, ground: Ground][] = [
  ['A', '#1F7AC4', '#17639F', 'sky'],
  ['B', '#D9473F', '#B5352E', 'rose'],
  ['C', '#2E9E6B', '#227C53', 'mint'],
  ['D', '#E08A1E', '#B96F12', 'cream'],
  ['E', '#7A57B8', '#614294', 'lilac'],
  ['F', '#17919B', '#0F737B', 'green'],
  ['G', '#C2457E', '#9C3363', 'peach'],
  ['H', '#4A63C9', '#384EA6', 'sky'],
  ['I', '#6C8F2B', '#54711E', 'green'],
  ['J', '#C9562B', '#A3431F', 'sand'],
  ['K', '#3A7F8C', '#2B636E', 'mint'],
  ['L', '#8A5A3C', '#6D452C', 'sand'],
];
const milk = milkBrands.map(([mark, front, side, ground], index) => [
  `750000000${201 + index}`,
  () => onGround(ground, 50, carton({ front, side }, { picture: 'cow-face', mark })),
]);

/** The pictures of products, by the product's code. */
export const products: Record<string, () => string> = {
  750000000101: () => single('cream', 'cheese-wedge', 156),
  750000000102: () => single('green', 'avocado', 160),
  750000000103: () => onGround('peach', 66, ham(), 202),
  750000000104: () => onGround('sand', 58, coffee()),
  750000000105: () => onGround('cream', 46, oil()),
  750000000106: () => onGround('mint', 58, rice()),
  750000000107: () => onGround('rose', 46, cola()),
  750000000108: () =>
    onGround(
      'lilac',
      42,
      carton(
        { front: '#8A6BC4', side: '#6F52A8' },
        { picture: 'glass-of-milk', mark: '½', scale: 0.9 },
      ),
    ),
  750000000109: () => single('rose', 'soap', 148),
  750000000110: () => onGround('sky', 58, dogFood()),
  750000000111: () => onGround('green', 70, groceries(), 216),
  750000000112: () => onGround('sand', 58, catFood()),
  ...Object.fromEntries(milk),
  ...Object.fromEntries(
    greengrocery.map(({ code, picture }) => [
      `750000000${code}`,
      () => single('mint', picture, 156),
    ]),
  ),
};
