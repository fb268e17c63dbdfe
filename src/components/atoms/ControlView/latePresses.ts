import { Platform, type GestureResponderEvent } from 'react-native';

import { choiceState } from '../ControlTouchableOpacity/choiceState';
import { keyedButton } from '../ControlTouchableOpacity/keyedButton';
import { ownPress } from '../ControlTouchableOpacity/ownPress';
import type { OnPress } from '../ControlTouchableOpacity/types';

/** Press events of a plain view. They can be added later without remounting its children. */
export interface LatePresses {
  /** For screen readers, if no text inside says what a press does. */
  accessibilityLabel?: string;
  isChosen?: boolean;
  onPress?: OnPress;
  onLongPress?: OnPress;
  onPressOut?: OnPress;
}

const LONG = 500;
/** Shared by all views, because only one is pressed at a time. */
let timer: ReturnType<typeof setTimeout> | undefined;
let wasLong = false;

export function latePresses({ onPress, onLongPress, onPressOut, ...named }: LatePresses) {
  if (!onPress && !onLongPress && !onPressOut) return undefined;
  const press = (event: GestureResponderEvent) => {
    event.stopPropagation(); // otherwise a pressable parent would be pressed, too
    if (!wasLong) ownPress(onPress)?.(event);
  };
  const end = (event: GestureResponderEvent) => {
    clearTimeout(timer);
    onPressOut?.(event);
  };
  const shared = {
    ...keyedButton,
    ...choiceState(named.isChosen),
    accessibilityLabel: named.accessibilityLabel,
    onStartShouldSetResponder: () => true,
    onResponderGrant(event: GestureResponderEvent) {
      wasLong = false;
      clearTimeout(timer);
      if (!onLongPress) return;
      timer = setTimeout(() => {
        wasLong = true;
        onLongPress(event);
      }, LONG);
    },
    onResponderTerminate: end,
  };
  if (Platform.OS === 'web') return { ...shared, onResponderRelease: end, onClick: press };
  return {
    ...shared,
    accessible: true,
    onResponderRelease(event: GestureResponderEvent) {
      end(event);
      press(event);
    },
  };
}
