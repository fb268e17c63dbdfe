import { AccessibilityInfo } from 'react-native';

/** Makes the screen reader read a text, after it has finished with the button just pressed. */
export const announce = (text: string) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
