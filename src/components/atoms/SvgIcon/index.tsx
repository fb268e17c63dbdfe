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
  /** What it stands for, where no text beside it says so. */
  label?: string;
}

/** The sign itself is a letter that no language has: screen readers leave it out. */
const SILENT = { 'aria-hidden': true };

/**
 * The icons of the shop's pages, in fonts that hold no others: `npm run fonts NAME` takes one up. A
 * page may show any other icon too: that one comes with all there are.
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

/** Icons wait for their font: the sooner it is asked for, the sooner pages are whole. */
export const loadIconFont = () => Material.loadFont();

const has = <Names extends object>(icons: Names, name: PropertyKey): name is keyof Names =>
  Object.hasOwn(icons, name);

/** Without a family, or with one that the app does not carry, a Material icon. */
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
