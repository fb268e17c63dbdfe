import { StyleSheet, View } from 'react-native';

import { clientTheme } from '@/shell/previewer/theme';

import { ControlText } from '../ControlText';

const sizes = new Map<unknown, { width: number; height: number }>([
  ['MEDIUM_RECTANGLE', { width: 300, height: 250 }],
  ['LARGE_BANNER', { width: 320, height: 100 }],
]);
const ADAPTIVE = { width: 320, height: 50 };

/** A placeholder for an advert; the app does not load any. */
export const ControlBannerAd = ({ size }: { size?: unknown }) => (
  <View style={[styles.box, sizes.get(size) ?? ADAPTIVE]}>
    <ControlText style={CAPTION}>Heres the banner</ControlText>
  </View>
);

const CAPTION = { color: 'white', fontSize: 18, fontWeight: 'bold' };

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'black',
    borderWidth: 1,
    borderColor: clientTheme.colors.lightPrimary.main,
  },
});
