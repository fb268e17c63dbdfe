import type { PropsWithChildren } from 'react';
import { SafeAreaView, type Edge } from 'react-native-safe-area-context';

import type { AtomStyle } from '../ControlView/viewStyle';

interface Props {
  style?: AtomStyle;
  /** Where it may reach the screen's edge: iPhones make room at all the others too. */
  edges?: readonly Edge[];
}

export const ControlSafeAreaView = ({ style, edges, children }: PropsWithChildren<Props>) => (
  <SafeAreaView style={style} edges={edges}>
    {children}
  </SafeAreaView>
);
