import type { PropsWithChildren } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';

import type { NativeStyle } from '../ControlView/viewStyle';

export const ControlSafeAreaView = ({
  style,
  children,
}: PropsWithChildren<{ style?: NativeStyle }>) => (
  <SafeAreaView style={style}>{children}</SafeAreaView>
);
