import { BORDERS, CORNERS, MARGINS, PADDINGS } from '@/components/atoms/ControlView/styleParts';
import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import { getNumberFromUnknownOrDefault, valueIsRecord } from '@/shell/values';

import {
  getControlsColorSpecificationByString,
  valueIsControlColorSpecification,
  type ColorResolver,
} from './colors';
import { computeComplexUnit } from './units';

/** Returns an empty style if `style` is not an object. */
export type AtomStyleConverter = (style: unknown) => AtomStyle;
export type FontSizeResolver = (fontSize: unknown) => number | undefined;

const SIZES = new Set<string>([
  ...['width', 'height', 'minWidth', 'maxWidth', 'minHeight', 'maxHeight'],
  ...['top', 'right', 'bottom', 'left'],
  ...[...PADDINGS, ...MARGINS, ...BORDERS, ...CORNERS],
]);

const COLORS = new Set(['background', 'backgroundColor', 'color', 'borderColor', 'shadowColor']);

const NAMES: Record<string, string> = {
  background: 'backgroundColor',
  textDecoration: 'textDecorationLine',
};

const DEFAULT_FONT_SIZE = 16;

/** Converts a font size to px. "%" is relative to the app's font size. */
export function controlFontSizeCompute(sizes: { globalFontSize?: unknown; fontSize: unknown }) {
  const fontSize = valueIsRecord(sizes.fontSize) ? sizes.fontSize.value : sizes.fontSize;
  const size = getNumberFromUnknownOrDefault(fontSize);
  if (!valueIsRecord(sizes.fontSize) || sizes.fontSize.unit !== '%' || size === undefined) {
    return size;
  }
  return (getNumberFromUnknownOrDefault(sizes.globalFontSize, DEFAULT_FONT_SIZE) * size) / 100;
}

export function controlStyleToAtomStyle(resolve: {
  getFontSize: FontSizeResolver;
  getColor: ColorResolver;
}): AtomStyleConverter {
  const convert = (name: string, value: unknown) => {
    if (SIZES.has(name)) return computeComplexUnit(value);
    if (name === 'fontSize') return resolve.getFontSize(value);
    if (name === 'textDecoration') return value || 'none';
    const specification = getControlsColorSpecificationByString(value) ?? value;
    const isColor = COLORS.has(name) && valueIsRecord(specification);
    return isColor || valueIsControlColorSpecification(specification)
      ? resolve.getColor(specification)
      : value;
  };
  const drawn = new WeakMap<object, AtomStyle>();
  return (style) => {
    if (!valueIsRecord(style)) return {};
    const known = drawn.get(style);
    if (known) return known;
    const atomStyle: AtomStyle = {};
    for (const name of Object.keys(style)) {
      const value = style[name];
      if (value == null || name === 'heightAuto') continue;
      const converted = convert(name, value);
      if (converted !== undefined) atomStyle[NAMES[name] ?? name] = converted;
    }
    if (style.heightAuto) delete atomStyle.height;
    drawn.set(style, atomStyle);
    return atomStyle;
  };
}
