import { AccessibilityInfo, type HostInstance } from 'react-native';

let pressed: HostInstance | undefined;

export const notePressed = (view?: HostInstance) => {
  pressed = view;
};

/** Returns the view that was pressed last, because apps cannot ask where the screen reader is. */
export const screenReaderPosition = () => pressed;

export const focusScreenReader = (view: HostInstance) =>
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
