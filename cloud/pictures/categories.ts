import { softInk, white } from './colours';
import { drawing, emojis, type Thing } from './drawing';
import { single } from './grounds';
import { textOutlines } from './textOutlines';

/** The pictures of categories, by the category's name in the catalogue. */
export const categories: Record<string, () => string> = {
  LACTEOS: () => single('sky', 'glass-of-milk', 140),
  'FRUTAS Y VERDURAS': () => single('green', 'leafy-green', 150),
  SALCHICHONERIA: () => single('peach', 'bacon', 146),
  ABARROTES: () => single('cream', 'canned-food', 140),
  BEBIDAS: () => single('lilac', 'beverage-box', 140),
  "BEBE'S": () => single('rose', 'baby-bottle', 146),
  MASCOTAS: () => single('sand', 'dog-face', 144),
};

const banner = (ground: string, heading: string, text: string, things: Thing[]) => () =>
  drawing(
    310,
    140,
    `<rect width="310" height="140" fill="${ground}"/>
    <circle cx="246" cy="84" r="72" fill="${white}" opacity=".38"/>${emojis(things)}
    ${textOutlines(heading, { x: 20, y: 62, size: 26 })}
    ${textOutlines(text, { x: 20, y: 86, size: 14, fill: softInk, face: 'regular' })}`,
    3,
  );

/** The wide banners on the home page. Each opens its category. */
export const banners: Record<string, () => string> = {
  LACTEOS: banner('#FADFA8', 'Lácteos', 'Leche, queso y más', [
    ['glass-of-milk', 190, 34, 62, -8],
    ['cheese-wedge', 226, 54, 72, 6],
  ]),
  BEBIDAS: banner('#D9E8F3', 'Bebidas', 'Para toda la familia', [
    ['cup-with-straw', 188, 36, 70, -8],
    ['beverage-box', 232, 52, 70, 6],
  ]),
  "BEBE'S": banner('#F8D9DC', 'Bebés', 'Cuidado suave, día a día', [
    ['baby-bottle', 186, 34, 68, -10],
    ['teddy-bear', 228, 48, 74, 6],
  ]),
  ABARROTES: banner('#D5EADF', 'Abarrotes', 'Tu despensa completa', [
    ['canned-food', 190, 36, 66, -8],
    ['bread', 230, 52, 72, 6],
  ]),
  MASCOTAS: banner('#EADFCB', 'Mascotas', 'Para tu mejor amigo', [
    ['dog-face', 190, 30, 68, -8],
    ['cat-face', 234, 56, 66, 8],
  ]),
  'FRUTAS Y VERDURAS': banner('#DDEBC8', 'Lo fresco', 'Frutas y verduras del día', [
    ['red-apple', 190, 34, 66, -10],
    ['leafy-green', 228, 50, 74, 6],
  ]),
  SALCHICHONERIA: banner('#F9DACB', 'Carnes frías', 'Rebanadas a tu gusto', [
    ['bacon', 190, 32, 66, -8],
    ['cut-of-meat', 230, 52, 70, 6],
  ]),
};
