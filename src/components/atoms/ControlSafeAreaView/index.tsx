import type { PropsWithChildren } from 'react';
import { SafeAreaView, type Edge } from 'react-native-safe-area-context';

import type { AtomStyle } from '../ControlView/viewStyle';

interface Props {
  style?: AtomStyle;
  /** Sides at the edge of the screen, which need padding. By default, iPhones pad all sides. */
  edges?: readonly Edge[];
}

export const ControlSafeAreaView = ({ style, edges, children }: PropsWithChildren<Props>) => (
  <SafeAreaView style={style} edges={edges}>
    {children}
  </SafeAreaView>
);
