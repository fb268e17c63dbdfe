import type { PropsWithChildren } from 'react';
import { SafeAreaView, type Edge } from 'react-native-safe-area-context';

import type { AtomStyle } from '../ControlView/viewStyle';

interface Props {
  style?: AtomStyle;
  /** The sides that get padding where the screen has a notch or system bars. Default: all. */
  edges?: readonly Edge[];
}

export const ControlSafeAreaView = ({ style, edges, children }: PropsWithChildren<Props>) => (
  <SafeAreaView style={style} edges={edges}>
    {children}
  </SafeAreaView>
);
