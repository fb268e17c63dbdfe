import Feather from '@expo/vector-icons/Feather';
import FontAwesome from '@expo/vector-icons/FontAwesome';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { createElement, type ComponentType } from 'react';

import { valueIsString } from '@/shell/values';

interface Props {
  name?: unknown;
  family?: unknown;
  size?: number;
  color?: string;
}

type IconSet = ComponentType<{ name: string; size?: number; color?: string }> & {
  glyphMap: Record<string, unknown>;
};

const material = MaterialIcons as unknown as IconSet;

/** Icons wait for their font: the sooner it is asked for, the sooner pages are whole. */
export const loadIconFont = () => MaterialIcons.loadFont();

/** Each set packs its own font. */
const sets = new Map<unknown, IconSet>([
  ['Feather', Feather as unknown as IconSet],
  ['FontAwesome', FontAwesome as unknown as IconSet],
]);

/** Without a family, or with one that the app does not carry, a Material icon. */
export function SvgIcon({ name, family, size, color }: Props) {
  const set = sets.get(family) ?? material;
  const glyph = valueIsString(name) ? name.replace(/_/g, '-') : '';
  return Object.hasOwn(set.glyphMap, glyph)
    ? createElement(set, { name: glyph, size, color })
    : null;
}
