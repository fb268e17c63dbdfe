import { StyleSheet } from 'react-native';

import type { AtomStyle } from './types';

const shared = new Map<string, AtomStyle>();

/**
 * Boxes that look alike share their rules in the style sheet. Written on each element instead, the
 * styles of a long page take the browser longer than all else about it.
 */
export function shareStyle<Style extends AtomStyle>(style: Style): Style {
  const key = JSON.stringify(style);
  let known = shared.get(key);
  if (!known) {
    known = StyleSheet.create({ style }).style;
    shared.set(key, known);
  }
  return known as Style;
}
