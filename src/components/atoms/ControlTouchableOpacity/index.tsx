import type { PropsWithChildren } from 'react';
import { TouchableOpacity } from 'react-native';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from '../ControlView/viewStyle';

import { buttonRole } from './buttonRole';
import { choiceState } from './choiceState';
import { ownPress } from './ownPress';
import type { OnPress } from './types';

interface Props {
  style?: AtomStyle;
  /** Says what a press does where no text does. */
  accessibilityLabel?: string;
  /** Of a button among which shoppers choose. */
  isChosen?: boolean;
  onPress?: OnPress;
  onLongPress?: OnPress;
  onPressOut?: OnPress;
}

export const ControlTouchableOpacity = (props: PropsWithChildren<Props>) => (
  <TouchableOpacity
    {...buttonRole}
    {...choiceState(props.isChosen)}
    accessibilityLabel={props.accessibilityLabel}
    activeOpacity={0.6}
    // browsers tell no end of a short tap unless it is a press, or begins at once
    delayPressIn={props.onPressOut && !props.onPress ? 0 : undefined}
    style={cmViewStyleToNativeViewStyle(props.style)}
    onPress={ownPress(props.onPress)}
    onLongPress={props.onLongPress}
    onPressOut={props.onPressOut}
  >
    {props.children}
  </TouchableOpacity>
);
