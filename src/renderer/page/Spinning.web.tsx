import type { PropsWithChildren } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/** The browser turns it by itself, also while the page is busy. */
export const Spinning = ({ children }: PropsWithChildren) => (
  <View style={styles.turning}>{children}</View>
);

const styles = StyleSheet.create({
  turning: {
    animationKeyframes: [{ to: { transform: 'rotate(360deg)' } }],
    animationDuration: '1s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  } as ViewStyle,
});
