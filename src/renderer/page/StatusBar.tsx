import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Page, SideMenu } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppGetColorFromSpecification } from '@/renderer/style/styleHooks';

import { valueIsStatusBarStyle } from './statusBarStyle';

interface Props {
  /** The page or menu whose settings apply to the status bar. */
  control: Page | SideMenu;
}

/** Applies the control's settings to the phone's status bar. The last mounted component wins. */
export function StatusBarSettings({ control }: Props) {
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

/** In px, more than the height of any status bar. */
const STATUS_BAR_GROUND = 100;

/** Colours the area behind the phone's transparent status bar, above the app's content. */
export function StatusBarBackground({ control }: Props) {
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
