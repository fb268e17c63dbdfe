import type { PropsWithChildren } from 'react';
import { View, type LayoutChangeEvent } from 'react-native';

import { latePresses, type LatePresses } from './latePresses';
import { cmViewStyleToNativeViewStyle, type AtomStyle } from './viewStyle';

export interface ControlViewProps extends LatePresses {
  style?: AtomStyle;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export const ControlView = (props: PropsWithChildren<ControlViewProps>) => (
  <View
    style={cmViewStyleToNativeViewStyle(props.style)}
    onLayout={props.onLayout}
    {...latePresses(props)}
  >
    {props.children}
  </View>
);
