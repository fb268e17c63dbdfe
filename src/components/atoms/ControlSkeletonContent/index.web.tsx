import { StyleSheet, View, type ViewStyle } from 'react-native';

/** Uses a CSS animation, which needs no JavaScript while data is loading. */
export const ControlSkeletonContent = () => <View style={styles.box} />;

const pulse = {
  animationKeyframes: [
    { from: { backgroundColor: '#d1d1d1' }, to: { backgroundColor: '#a6a6a6' } },
  ],
  animationDuration: '600ms',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'cubic-bezier(0.455, 0.03, 0.515, 0.955)',
} as ViewStyle;

const styles = StyleSheet.create({ box: { width: '100%', height: '100%', ...pulse } });
