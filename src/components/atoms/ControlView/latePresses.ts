import { Platform, type GestureResponderEvent } from 'react-native';

import { choiceState } from '../ControlTouchableOpacity/choiceState';
import { keyedButton } from '../ControlTouchableOpacity/keyedButton';
import { ownPress } from '../ControlTouchableOpacity/ownPress';
import type { OnPress } from '../ControlTouchableOpacity/types';

/** For what is given them when it is drawn already; others are touchables from the start. */
export interface LatePresses {
  /** Says what a press does where no text does. */
  accessibilityLabel?: string;
  isChosen?: boolean;
  onPress?: OnPress;
  onLongPress?: OnPress;
  onPressOut?: OnPress;
}

const LONG = 500;
/** Only one thing at a time is pressed. */
let timer: ReturnType<typeof setTimeout> | undefined;
let wasLong = false;

export function latePresses({ onPress, onLongPress, onPressOut, ...named }: LatePresses) {
  if (!onPress && !onLongPress && !onPressOut) return undefined;
  const press = (event: GestureResponderEvent) => {
    event.stopPropagation(); // what lies around it takes presses of its own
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
