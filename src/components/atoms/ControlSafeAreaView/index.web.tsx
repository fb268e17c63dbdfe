import type { PropsWithChildren } from 'react';
import { SafeAreaView } from 'react-native';

import type { AtomStyle } from '../ControlView/viewStyle';

/** React Native for Web's own view takes the insets from CSS, so it needs no provider. */
export const ControlSafeAreaView = ({
  style,
  children,
}: PropsWithChildren<{ style?: AtomStyle; edges?: readonly string[] }>) => (
  <SafeAreaView style={style}>{children}</SafeAreaView>
);
