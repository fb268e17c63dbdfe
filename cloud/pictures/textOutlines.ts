import { ink } from './colours';
import lato from './lato.json';

type Face = keyof typeof lato;
type Look = {
  x: number;
  y: number;
  size: number;
  fill?: string;
  face?: Face;
  align?: 'left' | 'centre';
};

/**
 * lato.json contains glyphs of Lato (SIL Open Font License), exported with opentype.js: their
 * width, outline and kerning, in thousandths of the font size.
 */
const readFace = ({ outlines, kerning }: (typeof lato)[Face]) => ({
  letters: new Map(
    Object.entries(outlines).map(([letter, outline]) => {
      const [width, path = ''] = outline.split(/ (.*)/);
      return [letter, { width: Number(width), path }];
    }),
  ),
  gaps: new Map(
    Object.entries(kerning).flatMap(([gap, pairs]) =>
      (pairs.match(/../g) ?? []).map((pair) => [pair, Number(gap)] as const),
    ),
  ),
});
const faces = { regular: readFace(lato.regular), black: readFace(lato.black) };

/** Draws text as outlines, because an SVG in an image element cannot use fonts. */
export function textOutlines(text: string, look: Look) {
  const { x, y, size, fill = ink, face = 'black', align = 'left' } = look;
  const { letters, gaps } = faces[face];
  let width = 0;
  const outlines = Array.from(text, (character, index) => {
    const letter = letters.get(character);
    if (!letter) throw new Error(`lato.json has no outline of "${character}", used in "${text}"`);
    const left = width + (gaps.get(`${text[index - 1]}${character}`) ?? 0);
    width = left + letter.width;
    return letter.path && `<path transform="translate(${left})" d="${letter.path}"/>`;
  }).join('');
  const scale = size / 1000;
  const left = align === 'left' ? x : x - (width * scale) / 2;
  return `<g transform="translate(${left} ${y}) scale(${scale})" fill="${fill}">${outlines}</g>`;
}
