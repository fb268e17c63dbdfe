import { AccessibilityInfo } from 'react-native';

/** For shoppers who have the page read out; it waits until the pressed button has been read. */
export const announce = (text: string) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
