import { AccessibilityInfo, type HostInstance } from 'react-native';

let pressed: HostInstance | undefined;

export const notePressed = (view?: HostInstance) => {
  pressed = view;
};

/** Nobody can ask a screen reader where it is: it is at what was pressed last. */
export const readingPlace = () => pressed;

export const readOnFrom = (view: HostInstance) =>
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
