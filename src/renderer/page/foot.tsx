import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

import { buildListeners } from '@/shell/listeners';

import { useControlPageIsFocused } from './focus';

const feet = new Map<object, number>();
const { listen, tell } = buildListeners();
const highest = () => Math.max(0, ...feet.values());

/** How much of the shown page's lower edge has to stay in sight. */
export const useFootHeight = () => useSyncExternalStore(listen, highest);

/** Lies in a control that stands at the page's lower edge, and tells how high that is. */
export function FootMeasure() {
  const isFocused = useControlPageIsFocused();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    if (!isFocused) return undefined;
    const foot = {};
    feet.set(foot, height);
    tell();
    return () => {
      feet.delete(foot);
      tell();
    };
  }, [isFocused, height]);
  return (
    <View
      style={StyleSheet.absoluteFill}
      pointerEvents="none"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    />
  );
}
