import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { WIDEST_PAGE } from '@/renderer/style/pageSize';
import { usePaletteColor } from '@/renderer/style/styleHooks';

/** Centres the pages on tablets and computers, where they are as wide as on a large phone. */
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
    maxWidth: WIDEST_PAGE,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
});
