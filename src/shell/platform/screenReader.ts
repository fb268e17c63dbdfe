import { AccessibilityInfo, type HostInstance } from 'react-native';

let pressed: HostInstance | undefined;

export const notePressed = (view?: HostInstance) => {
  pressed = view;
};

/** Returns where the screen reader is. Apps cannot ask for that, so it is what was pressed last. */
export const screenReaderPosition = () => pressed;

export const focusScreenReader = (view: HostInstance) =>
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
