import type { PropsWithChildren } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';

import type { AtomStyle } from '../ControlView/viewStyle';

export const ControlSafeAreaView = ({
  style,
  children,
}: PropsWithChildren<{ style?: AtomStyle }>) => (
  <SafeAreaView style={style}>{children}</SafeAreaView>
);
