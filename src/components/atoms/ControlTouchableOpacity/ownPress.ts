import { notePressed } from '@/shell/platform/screenReader';

import type { OnPress } from './types';

/** Remembers the pressed view, where screen readers continue after a return to the page. */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    notePressed(event?.currentTarget);
    onPress(event);
  });
