import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useHasPassed } from '@/shell/useHasPassed';

/** In ms, long enough for three quick taps on one button. */
const ROW_OF_TAPS = 350;

const takeTap = () => true;

/**
 * Ignores taps for a moment after a page has opened or a dialog has closed. Of several quick taps
 * on a button, the last ones would otherwise hit whatever appears in its place, and might place the
 * order. Further taps do not prolong that time, because they may be meant for the new page.
 */
export function TapShield() {
  const [end] = useState(() => Date.now() + ROW_OF_TAPS);
  if (useHasPassed(end)) return null;
  return <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={takeTap} />;
}
