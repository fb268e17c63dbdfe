import type { PropsWithChildren } from 'react';
import { SafeAreaView } from 'react-native';

import type { NativeStyle } from '../ControlView/viewStyle';

/** The toolkit's own leaves the insets to the style sheet: no provider, no second drawing. */
export const ControlSafeAreaView = ({
  style,
  children,
}: PropsWithChildren<{ style?: NativeStyle }>) => (
  <SafeAreaView style={style}>{children}</SafeAreaView>
);
