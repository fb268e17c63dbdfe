import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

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
    </View>
  );
}
