import type { AtomStyle } from './types';

export const PADDINGS = ['paddingTop', 'paddingRight', 'paddingBottom', 'paddingLeft'] as const;
export const MARGINS = ['marginTop', 'marginRight', 'marginBottom', 'marginLeft'] as const;
export const BORDERS = [
  'borderTopWidth',
  'borderRightWidth',
  'borderBottomWidth',
  'borderLeftWidth',
] as const;
export const CORNERS = [
  'borderTopLeftRadius',
  'borderTopRightRadius',
  'borderBottomLeftRadius',
  'borderBottomRightRadius',
] as const;

export function pick(style: AtomStyle, names: readonly string[]): AtomStyle {
  const part: AtomStyle = {};
  for (const name of names) if (name in style) part[name] = style[name];
  return part;
}

export function omit(style: AtomStyle, names: readonly string[]): AtomStyle {
  const rest = { ...style };
  for (const name of names) delete rest[name];
  return rest;
}
