import { colord, extend } from 'colord';
import names from 'colord/plugins/names';

import {
  buildValueIsShape,
  getNumberFromUnknownOrDefault,
  valueIsConstant,
  valueIsNumber,
  valueIsOneOfAssertions,
  valueIsRecord,
  valueIsString,
} from '@/shell/values';

extend([names]);

/** Percentage of the base colour. The rest is white or, in `colour` shades above 500, black. */
const SHADES = {
  colour: {
    50: 8,
    100: 16,
    200: 35,
    300: 55,
    400: 78,
    500: 100,
    600: 88,
    700: 76,
    800: 64,
    900: 50,
  },
  black: {
    50: 3,
    100: 10,
    200: 20,
    300: 40,
    400: 52,
    500: 64,
    600: 76,
    700: 85,
    800: 93,
    900: 100,
  },
};

const PALETTE_TEXT =
  /^palette:(primary|secondary|black):([1-9]00|50|A100|A700)(?::([01]|\d\.\d{1,2}))?$/;
const CUSTOM_TEXT = /^custom:([#A-Za-z0-9]+)$/;

type Shades = Record<string, { value: string } | undefined>;
export type PaletteShades = Record<string, Shades | undefined>;
export type ColorResolver = (specification: unknown) => string | undefined;

function mixShades(baseName: string, text: unknown): Shades | undefined {
  const base = colord(valueIsString(text) ? text : '');
  if (!base.isValid()) return undefined;
  const { r, g, b } = base.toRgb();
  const isBlack = baseName === 'black';
  const shades: Shades = {};
  for (const [shade, percent] of Object.entries(SHADES[isBlack ? 'black' : 'colour'])) {
    const other = isBlack || Number(shade) <= 500 ? 255 : 0;
    const mix = (part: number) => Math.round((part * percent + other * (100 - percent)) / 100);
    shades[shade] = { value: colord({ r: mix(r), g: mix(g), b: mix(b) }).toHex() };
  }
  return { ...shades, A100: shades[100], A700: shades[700] };
}

export function shadeBasesConvertToPaletteShades(shadeBases: object): PaletteShades {
  const shades = Object.entries(shadeBases).map(([name, text]) => [name, mixShades(name, text)]);
  return Object.assign(Object.create(null), Object.fromEntries(shades));
}

/** Reads "palette:primary:500", "palette:black:900:0.5" and "custom:#1a2b3c". */
export function getControlsColorSpecificationByString(text: unknown) {
  if (!valueIsString(text)) return undefined;
  const palette = PALETTE_TEXT.exec(text);
  if (palette) {
    const [, base, shade, alpha] = palette;
    return { type: 'palette', value: { base, shade, alpha: Number(alpha ?? 1) } };
  }
  const custom = CUSTOM_TEXT.exec(text);
  return custom ? { type: 'custom', value: custom[1] } : undefined;
}

export const valueIsControlColorSpecification = valueIsOneOfAssertions([
  buildValueIsShape('CustomColor', { type: valueIsConstant('custom'), value: valueIsString }),
  buildValueIsShape('PaletteColor', {
    type: valueIsConstant('palette'),
    value: buildValueIsShape('PaletteColorValue', {
      base: valueIsString,
      shade: valueIsOneOfAssertions([valueIsString, valueIsNumber]),
    }),
  }),
]);

export function controlColorGetValueFromSpecification(shadeBases: object): ColorResolver {
  let shades: PaletteShades | undefined;
  return (specification) => {
    if (!valueIsRecord(specification)) return undefined;
    const { type, value } = specification;
    if (type === 'custom') return valueIsString(value) ? value : undefined;
    if (!valueIsRecord(value)) return undefined;
    shades ??= shadeBasesConvertToPaletteShades(shadeBases);
    const colour = shades[String(value.base)]?.[String(value.shade)]?.value;
    const alpha = getNumberFromUnknownOrDefault(value.alpha);
    return colour && alpha !== undefined ? colord(colour).alpha(alpha).toRgbString() : colour;
  };
}
