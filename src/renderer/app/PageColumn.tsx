import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { usePaletteColor } from '@/renderer/style/styleHooks';

/** Wider, the pictures that fill a page's width would lose the product. */
const WIDEST = 480;

/** On tablets and computers the pages stand in the middle, as wide as on a large phone. */
export function PageColumn({ children }: PropsWithChildren) {
  const getColor = usePaletteColor();
  return (
    <View style={[styles.sides, { backgroundColor: getColor('black', 100) }]}>
      <View style={styles.column} role="main">
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sides: { flex: 1, alignItems: 'center' },
  column: {
    flex: 1,
    width: '100%',
    maxWidth: WIDEST,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
});
