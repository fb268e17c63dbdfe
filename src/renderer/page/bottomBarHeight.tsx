import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

import { buildListeners } from '@/shell/listeners';

import { useControlPageIsFocused } from './focus';

const heights = new Map<object, number>();
const { listen, notify } = buildListeners();
const highest = () => Math.max(0, ...heights.values());

/** Returns the height of the current page's bottom bar, which toasts must not cover. */
export const useBottomBarHeight = () => useSyncExternalStore(listen, highest);

/** Measures the control around this component, for `useBottomBarHeight`. */
export function BottomBarMeasure() {
  const isFocused = useControlPageIsFocused();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    if (!isFocused) return undefined;
    const bar = {};
    heights.set(bar, height);
    notify();
    return () => {
      heights.delete(bar);
      notify();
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
