import { notePressed } from '@/shell/platform/screenReader';
import { isIgnoringTaps, isTap } from '@/shell/taps';

import type { OnPress } from './types';

/**
 * Remembers the pressed view, where screen readers continue after a return to the page. Ignores a
 * touch if a new page or the like has covered the button before the finger was lifted.
 */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    if (isTap(event) && isIgnoringTaps()) return;
    notePressed(event?.currentTarget);
    onPress(event);
  });
