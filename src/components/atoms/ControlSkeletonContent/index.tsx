import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';

const HALF_CYCLE = 600;

const pulse = (progress: Animated.Value) => {
  const move = (toValue: number) =>
    Animated.timing(progress, {
      toValue,
      duration: HALF_CYCLE,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: true,
    });
  return Animated.loop(Animated.sequence([move(1), move(0)]));
};

/** A grey box that pulses while data is loading. */
export function ControlSkeletonContent() {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const animation = pulse(progress);
    animation.start();
    return () => animation.stop();
  }, [progress]);
  const backgroundColor = progress.interpolate({
    inputRange: [0, 1],
    outputRange: ['#d1d1d1', '#a6a6a6'],
  });
  return <Animated.View style={[styles.box, { backgroundColor }]} />;
}

const styles = StyleSheet.create({ box: { width: '100%', height: '100%' } });
