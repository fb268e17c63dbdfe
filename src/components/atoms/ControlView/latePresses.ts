import { Platform, type GestureResponderEvent } from 'react-native';

import { buttonRole } from '../ControlTouchableOpacity/buttonRole';
import { ownPress } from '../ControlTouchableOpacity/ownPress';
import type { OnPress } from '../ControlTouchableOpacity/types';

/** For what is given them when it is drawn already; others are touchables from the start. */
export interface LatePresses {
  onPress?: OnPress;
  onLongPress?: OnPress;
  onPressOut?: OnPress;
}

const LONG = 500;
/** Only one thing at a time is pressed. */
let timer: ReturnType<typeof setTimeout> | undefined;
let wasLong = false;

export function latePresses({ onPress, onLongPress, onPressOut }: LatePresses) {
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
    ...buttonRole,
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
