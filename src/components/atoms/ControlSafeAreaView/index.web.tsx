import type { PropsWithChildren } from 'react';
import { SafeAreaView } from 'react-native';

import type { AtomStyle } from '../ControlView/viewStyle';

/** The toolkit's own leaves the insets to the style sheet: no provider, no second drawing. */
export const ControlSafeAreaView = ({
  style,
  children,
}: PropsWithChildren<{ style?: AtomStyle; edges?: readonly string[] }>) => (
  <SafeAreaView style={style}>{children}</SafeAreaView>
);
