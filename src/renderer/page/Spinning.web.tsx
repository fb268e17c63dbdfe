import type { PropsWithChildren } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/** Uses a CSS animation, which goes on while the page is busy. */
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
