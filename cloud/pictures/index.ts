import { clubCard, logoOnGreen } from './brand';
import { banners, categories } from './categories';
import { avatar, blocked, noPhoto, pins, ribbons, townGround } from './marks';
import { products } from './products';

type Drawings = Record<string, () => string>;

/** Turns "FRUTAS Y VERDURAS" into "FRUTAS-Y-VERDURAS", which needs no encoding in a URL. */
export const pictureSlug = (name: string) =>
  name
    .normalize('NFD')
    .replace(/[^\w\s-]/g, '')
    .trim()
    .replace(/\s+/g, '-');

const named = (kind: string, drawings: Drawings) =>
  Object.entries(drawings).map(([name, draw]) => [`${kind}-${pictureSlug(name)}`, draw] as const);

const pictures = new Map<string, () => string>([
  ...named('producto', products),
  ...named('categoria', categories),
  ...named('banner', banners),
  ...named('cinta', ribbons),
  ...named('pin', pins),
  ['producto', noPhoto],
  ['avatar', avatar],
  ['mapa', townGround],
  ['bloqueado', blocked],
  ['logo', logoOnGreen],
  ['tarjeta-club', clubCard],
]);

export const pictureNames = [...pictures.keys()];

export const pictureSvg = (name: string) => pictures.get(name)?.();
