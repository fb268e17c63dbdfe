import { StyleSheet } from 'react-native';

import type { AtomStyle } from './types';

const shared = new Map<string, AtomStyle>();

/**
 * Registers each distinct style once, so that equal styles share their CSS rules. As inline styles,
 * they would cost the browser more time than everything else on a long page.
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
