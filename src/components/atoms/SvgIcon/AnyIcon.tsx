import Feather from '@expo/vector-icons/Feather';
import FontAwesome from '@expo/vector-icons/FontAwesome';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { createElement, type ComponentType } from 'react';

export interface AnyIconProps {
  family: string;
  name: string;
  size?: number;
  color?: string;
}

type IconSet = ComponentType<any> & { glyphMap: object };

const sets: Record<string, IconSet> = { Feather, FontAwesome, material: MaterialIcons };

/** Renders an icon from a complete icon font, or nothing if the font has no icon of that name. */
export function AnyIcon({ family, ...icon }: AnyIconProps) {
  const set = sets[family];
  return set && Object.hasOwn(set.glyphMap, icon.name) ? createElement(set, icon) : null;
}
