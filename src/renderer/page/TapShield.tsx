import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useHasPassed } from '@/shell/useHasPassed';

/** Three quick taps on one button take no longer. */
const ROW_OF_TAPS = 350;

const takeTap = () => true;

/**
 * Lies over a page that comes up, or that a dialog has uncovered, and takes what is left of a row of
 * taps: it was meant for what lay there before, and three taps on one button would go on to place
 * the order. Its end is fixed, for the next row may be meant for the new page.
 */
export function TapShield() {
  const [end] = useState(() => Date.now() + ROW_OF_TAPS);
  if (useHasPassed(end)) return null;
  return <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={takeTap} />;
}
