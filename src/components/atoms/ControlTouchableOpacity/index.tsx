import type { PropsWithChildren } from 'react';
import { TouchableOpacity } from 'react-native';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from '../ControlView/viewStyle';

import { buttonRole } from './buttonRole';
import { choiceState } from './choiceState';
import { ownPress } from './ownPress';
import type { OnPress } from './types';

interface Props {
  style?: AtomStyle;
  /** For screen readers, if no text in the button says what it does. */
  accessibilityLabel?: string;
  /** Whether this option is the chosen one. Undefined if the button is not an option. */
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
    // On the web, a short tap without `onPress` only fires `onPressOut` if there is no press delay.
    delayPressIn={props.onPressOut && !props.onPress ? 0 : undefined}
    style={cmViewStyleToNativeViewStyle(props.style)}
    onPress={ownPress(props.onPress)}
    onLongPress={props.onLongPress}
    onPressOut={props.onPressOut}
  >
    {props.children}
  </TouchableOpacity>
);
