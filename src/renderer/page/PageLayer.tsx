import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

/** What lies beneath something else stays drawn, but keyboards and screen readers pass it by. */
export const outOfReach = (isCovered: boolean) => ({
  // each system has its own word for that
  accessibilityElementsHidden: isCovered,
  importantForAccessibility: isCovered ? ('no-hide-descendants' as const) : ('auto' as const),
  inert: isCovered,
  // else phones leave the view out while it says nothing, and build its content anew when it does
  collapsable: false,
});

/** A page of the stack; one beneath another takes no presses either. */
export const PageLayer = ({ isOnTop, children }: PropsWithChildren<{ isOnTop: boolean }>) => (
  <View
    style={StyleSheet.absoluteFill}
    pointerEvents={isOnTop ? 'auto' : 'none'}
    {...outOfReach(!isOnTop)}
  >
    {children}
  </View>
);
