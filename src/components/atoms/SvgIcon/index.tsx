import createIconSet from '@expo/vector-icons/createIconSet';

import { valueIsString } from '@/shell/values';

import { loadWhenDrawn } from '../loadWhenDrawn';

import type { AnyIconProps } from './AnyIcon';
import shopIcons from './shopIcons.json';

interface Props {
  name?: unknown;
  family?: unknown;
  size?: number;
  color?: string;
  /** For screen readers, if no text beside the icon says what it means. */
  label?: string;
}

/** Hides the icon from screen readers, which could only read out a meaningless character. */
const SILENT = { 'aria-hidden': true };

/**
 * Small fonts with only the icons of the shop's pages; `npm run fonts NAME` adds an icon. Pages may
 * show any other icon, too, but that loads the complete icon fonts.
 */
const { material: materialIcons, FontAwesome: awesomeIcons } = shopIcons;
const Material = createIconSet(
  materialIcons,
  'shop-material',
  require('@/assets/fonts/material.ttf'),
);
const Awesome = createIconSet(
  awesomeIcons,
  'shop-FontAwesome',
  require('@/assets/fonts/FontAwesome.ttf'),
);
const AnyIcon = loadWhenDrawn<AnyIconProps>(async () => (await import('./AnyIcon')).AnyIcon);

/** Icons only show once their font has loaded, so the app calls this early. */
export const loadIconFont = () => Material.loadFont();

const has = <Names extends object>(icons: Names, name: PropertyKey): name is keyof Names =>
  Object.hasOwn(icons, name);

/** Shows a Material icon if `family` is missing or unknown. */
export function SvgIcon({ name, family, size, color, label }: Props) {
  const look = { size, color, ...(label ? { accessibilityLabel: label } : SILENT) };
  const glyph = valueIsString(name) ? name.replace(/_/g, '-') : '';
  if (glyph === '') return null;
  if (family === 'FontAwesome' && has(awesomeIcons, glyph))
    return <Awesome name={glyph} {...look} />;
  const isOther = family === 'FontAwesome' || family === 'Feather';
  if (!isOther && has(materialIcons, glyph)) return <Material name={glyph} {...look} />;
  return <AnyIcon family={isOther ? family : 'material'} name={glyph} {...look} />;
}
