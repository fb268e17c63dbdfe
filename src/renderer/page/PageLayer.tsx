import { useState, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { useHasPassed } from '@/shell/useHasPassed';

/** The time between the two taps of a double tap. */
const DOUBLE_TAP = 250;

/**
 * Lies over a page that comes up and takes what is left of a row of taps: it was meant for the page
 * before, and three taps on one button would go on to place the order.
 */
function TapShield() {
  const [end, setEnd] = useState(() => Date.now() + DOUBLE_TAP);
  const takeTap = () => {
    setEnd(Date.now() + DOUBLE_TAP);
    return true;
  };
  if (useHasPassed(end)) return null;
  return <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={takeTap} />;
}

/**
 * A page that lies beneath another one stays drawn, but takes no presses and no focus, and screen
 * readers pass it by. Each system has its own word for that.
 */
export function PageLayer({ isOnTop, children }: PropsWithChildren<{ isOnTop: boolean }>) {
  const browser = { inert: !isOnTop };
  return (
    <View
      style={StyleSheet.absoluteFill}
      pointerEvents={isOnTop ? 'auto' : 'none'}
      accessibilityElementsHidden={!isOnTop}
      importantForAccessibility={isOnTop ? 'auto' : 'no-hide-descendants'}
      {...browser}
    >
      {children}
      {isOnTop && <TapShield />}
    </View>
  );
}
