import { StyleSheet, View } from 'react-native';

import { usePaletteColor } from '@/renderer/style/styleHooks';

/** Draws one dot per slide. Drags pass through the dots. */
export function Points({ size, currentIndex }: { size: number; currentIndex: number }) {
  const getColor = usePaletteColor();
  const colorOf = (index: number) =>
    index === currentIndex ? getColor('primary', 500) : getColor('black', 200);
  return (
    <View style={styles.row} pointerEvents="none">
      {Array.from({ length: size }, (_, index) => (
        <View key={index} style={[styles.dot, { backgroundColor: colorOf(index) }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    right: 0,
    bottom: 8,
    left: 0,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  dot: { width: 8, height: 8, borderRadius: 4, marginHorizontal: 4 },
});
