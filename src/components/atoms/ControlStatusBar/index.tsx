import { StatusBar, StyleSheet, View, type StatusBarProps } from 'react-native';

type Props = Pick<StatusBarProps, 'barStyle' | 'hidden' | 'backgroundColor'>;

/**
 * Most phones let the page show through their status bar. The colour then lies above the page's
 * safe area, in which this takes no room itself: light signs need a dark ground.
 */
export const ControlStatusBar = ({ barStyle, hidden, backgroundColor }: Props) => (
  <View>
    <StatusBar barStyle={barStyle} hidden={hidden} backgroundColor={backgroundColor} />
    {!hidden && <View style={[styles.ground, { backgroundColor }]} />}
  </View>
);

const styles = StyleSheet.create({
  ground: { position: 'absolute', right: 0, bottom: 0, left: 0, height: 100 },
});
