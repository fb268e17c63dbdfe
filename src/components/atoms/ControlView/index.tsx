import type { PropsWithChildren } from 'react';
import { Platform, View, type GestureResponderEvent, type LayoutChangeEvent } from 'react-native';

import { buttonRole } from '../ControlTouchableOpacity/buttonRole';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from './viewStyle';

type OnPress = (event: GestureResponderEvent) => void;

export interface ControlViewProps {
  style?: AtomStyle;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** For a view that is given it when it is drawn already; others are touchables from the start. */
  onPress?: OnPress;
}

function pressable(onPress: OnPress) {
  const press = (event: GestureResponderEvent) => {
    event.stopPropagation(); // what lies around it takes presses of its own
    onPress(event);
  };
  return Platform.OS === 'web'
    ? { ...buttonRole, onClick: press }
    : {
        ...buttonRole,
        accessible: true,
        onStartShouldSetResponder: () => true,
        onResponderRelease: press,
      };
}

export const ControlView = (props: PropsWithChildren<ControlViewProps>) => (
  <View
    style={cmViewStyleToNativeViewStyle(props.style)}
    onLayout={props.onLayout}
    {...(props.onPress && pressable(props.onPress))}
  >
    {props.children}
  </View>
);
