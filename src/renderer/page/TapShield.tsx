import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useHasPassed } from '@/shell/useHasPassed';

/** The time between the two taps of a double tap. */
const DOUBLE_TAP = 250;

/**
 * Lies over a page that comes up, or that a dialog has uncovered, and takes what is left of a row of
 * taps: it was meant for what lay there before, and three taps on one button would go on to place
 * the order.
 */
export function TapShield() {
  const [end, setEnd] = useState(() => Date.now() + DOUBLE_TAP);
  const takeTap = () => {
    setEnd(Date.now() + DOUBLE_TAP);
    return true;
  };
  if (useHasPassed(end)) return null;
  return <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={takeTap} />;
}
