import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { isSheetOpen } from '@/components/atoms/ControlModal/openSheets';

/** Hides a covered view from keyboards and screen readers, although it stays drawn. */
export const inertProps = (isCovered: boolean) => ({
  // iOS, Android and browsers each have their own property for this
  accessibilityElementsHidden: isCovered,
  importantForAccessibility: isCovered ? ('no-hide-descendants' as const) : ('auto' as const),
  inert: isCovered,
  // Otherwise phones would flatten the view, and rebuild its content when `isCovered` changes.
  collapsable: false,
});

/**
 * Ignores touches of a covered view. A phone finds the touched button at once, but reports the touch
 * late if it is busy. The second tap of a double tap would then press the button again, although it
 * is covered by now, and for example open the same page twice. An open sheet is above all pages, but
 * its touches also go through the page that opened it.
 */
export const ignoreTouches = (isCovered: boolean) => ({
  onStartShouldSetResponderCapture: () => isCovered && !isSheetOpen(),
});

/** A page of the routing stack. It ignores presses while another page covers it. */
export const PageLayer = ({ isOnTop, children }: PropsWithChildren<{ isOnTop: boolean }>) => (
  <View
    style={StyleSheet.absoluteFill}
    pointerEvents={isOnTop ? 'auto' : 'none'}
    {...inertProps(!isOnTop)}
    {...ignoreTouches(!isOnTop)}
  >
    {children}
  </View>
);
