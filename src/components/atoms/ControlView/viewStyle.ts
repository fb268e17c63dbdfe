import { shareStyle } from './sharedStyle';
import type { AtomStyle } from './types';

export type { AtomStyle };

const converted = new WeakMap<object, AtomStyle>();

function convert(style: object): AtomStyle {
  const { minWidth, maxWidth, minHeight, maxHeight, ...native } = style as AtomStyle;
  if (!native.width) delete native.width;
  if (!native.height) delete native.height;
  return shareStyle(native);
}

/**
 * Removes sizes of 0, which mean "not set". Also removes minimum and maximum sizes, which the app
 * definition only supports for other controls, such as texts.
 */
export function cmViewStyleToNativeViewStyle<Style extends object | undefined>(style: Style) {
  if (!style) return style;
  const known = converted.get(style) ?? convert(style);
  converted.set(style, known);
  return known as Style;
}
