import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Page, SideMenu } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppGetColorFromSpecification } from '@/renderer/style/styleHooks';

import { valueIsStatusBarStyle } from './statusBarStyle';

/** What reaches up to the phone's status bar. */
interface Props {
  control: Page | SideMenu;
}

/** Clock and battery; those of what was drawn last show. */
export function StatusBarSigns({ control }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = useAppGetColorFromSpecification();
  const { statusBarStyle, statusBarHidden, style } = control;
  return (
    <Render.StatusBar
      hidden={Boolean(statusBarHidden)}
      barStyle={valueIsStatusBarStyle(statusBarStyle) ? statusBarStyle : 'default'}
      backgroundColor={getColor(style?.statusBarColor)}
    />
  );
}

/** Higher than any status bar. */
const STATUS_BAR_GROUND = 100;

/** Phones let the app shine through the status bar: above its content it has the bar's colour. */
export function StatusBarGround({ control }: Props) {
  const backgroundColor = useAppGetColorFromSpecification()(control.style?.statusBarColor);
  return (
    <View>
      <View style={[styles.ground, { backgroundColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', right: 0, bottom: 0, left: 0, height: STATUS_BAR_GROUND },
});
