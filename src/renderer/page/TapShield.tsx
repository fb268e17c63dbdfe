import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** In ms, long enough for three quick taps on one button. */
const ROW_OF_TAPS = 350;
const STEP = 50;

const takeTap = () => true;

/**
 * Ignores taps for a moment after a page, sheet or dialog has opened, or a dialog has closed. Of
 * several quick taps on a button, the last ones would otherwise hit whatever appears in its place,
 * and might place the order. Further taps do not prolong that time, because they may be meant for
 * what has opened.
 */
export function TapShield() {
  const [isOver, setIsOver] = useState(false);
  // Counts steps instead of reading the clock: while a slow phone is busy, the taps wait, too, and
  // only arrive afterwards.
  useEffect(() => {
    let passed = 0;
    const timer = setInterval(() => {
      passed += STEP;
      if (passed < ROW_OF_TAPS) return;
      clearInterval(timer);
      setIsOver(true);
    }, STEP);
    return () => clearInterval(timer);
  }, []);
  if (isOver) return null;
  return <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={takeTap} />;
}
