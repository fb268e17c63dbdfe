import type { PropsWithChildren } from 'react';
import { Platform, TouchableOpacity } from 'react-native';

import { isGuarding, isTap, useIsGuarding } from '@/shell/taps';

import { cmViewStyleToNativeViewStyle, type AtomStyle } from '../ControlView/viewStyle';

import { buttonRole } from './buttonRole';
import { choiceState } from './choiceState';
import { ownPress } from './ownPress';
import type { OnPress } from './types';

type Props = PropsWithChildren<{
  style?: AtomStyle;
  /** For screen readers, if no text in the button says what it does. */
  accessibilityLabel?: string;
  /** Whether this option is the chosen one. Undefined if the button is not an option. */
  isChosen?: boolean;
  onPress?: OnPress;
  onLongPress?: OnPress;
  onPressOut?: OnPress;
  /** Set this on buttons that cost money or data. They ignore taps that may be meant for others. */
  isGuarded?: boolean;
}>;

const draw = (props: Props, isDisabled?: boolean) => (
  <TouchableOpacity
    {...buttonRole}
    {...choiceState(props.isChosen)}
    aria-disabled={isDisabled}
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

/**
 * Looks disabled while it ignores taps. Keyboards and screen readers can press it all the time, except
 * for the screen reader of iPhones, which simulates taps.
 */
function GuardedButton({ onPress, ...props }: Props) {
  const isWaiting = useIsGuarding();
  const press: OnPress = (event) => {
    if (!isTap(event) || !isGuarding()) onPress?.(event);
  };
  const style = isWaiting ? { ...props.style, opacity: 0.5 } : props.style;
  // on phones, `aria-disabled` would also keep screen readers from pressing the button
  return draw({ ...props, style, onPress: press }, isWaiting && Platform.OS === 'web');
}

/** Calls `draw` and does not render another component, because a page has many buttons. */
export const ControlTouchableOpacity = (props: Props) =>
  props.isGuarded ? <GuardedButton {...props} /> : draw(props);
