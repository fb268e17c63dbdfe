import { notePressed } from '@/shell/platform/screenReader';
import { isIgnoringTaps, isTap } from '@/shell/taps';

import type { OnPress } from './types';

/**
 * Remembers the pressed view, where screen readers continue after a return to the page. Ignores taps
 * if something has just opened or closed. This includes taps on a button that is already covered,
 * because a busy phone reports them late.
 */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    if (isTap(event) && isIgnoringTaps()) return;
    notePressed(event?.currentTarget);
    onPress(event);
  });
