import type { PropsWithChildren } from 'react';
import { View, type LayoutChangeEvent } from 'react-native';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from './viewStyle';

export interface ControlViewProps {
  style?: AtomStyle;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export const ControlView = ({ style, onLayout, children }: PropsWithChildren<ControlViewProps>) => (
  <View style={cmViewStyleToNativeViewStyle(style)} onLayout={onLayout}>
    {children}
  </View>
);
