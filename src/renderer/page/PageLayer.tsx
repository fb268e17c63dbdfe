import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

/** Hides a covered view from keyboards and screen readers, although it stays drawn. */
export const inertProps = (isCovered: boolean) => ({
  // iOS, Android and browsers each have their own property for this
  accessibilityElementsHidden: isCovered,
  importantForAccessibility: isCovered ? ('no-hide-descendants' as const) : ('auto' as const),
  inert: isCovered,
  // Otherwise phones would flatten the view, and rebuild its content when `isCovered` changes.
  collapsable: false,
});

/** A page of the routing stack. It ignores presses while another page covers it. */
export const PageLayer = ({ isOnTop, children }: PropsWithChildren<{ isOnTop: boolean }>) => (
  <View
    style={StyleSheet.absoluteFill}
    pointerEvents={isOnTop ? 'auto' : 'none'}
    {...inertProps(!isOnTop)}
  >
    {children}
  </View>
);
