import { shareStyle } from './sharedStyle';

export type NativeStyle = Record<string, any>;

const converted = new WeakMap<object, NativeStyle>();

function convert(style: object): NativeStyle {
  const { minWidth, maxWidth, minHeight, maxHeight, ...native } = style as NativeStyle;
  if (!native.width) delete native.width;
  if (!native.height) delete native.height;
  return shareStyle(native);
}

/** A size of 0 means "not set"; least and greatest sizes have no effect on these views. */
export function cmViewStyleToNativeViewStyle<Style extends object | undefined>(style: Style) {
  if (!style) return style;
  const known = converted.get(style) ?? convert(style);
  converted.set(style, known);
  return known as Style;
}
