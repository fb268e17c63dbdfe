import { notePressed } from '@/shell/platform/screenReader';

import type { OnPress } from './types';

/** Remembers the pressed view, so that screen readers can return to it. */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    notePressed(event?.currentTarget);
    onPress(event);
  });
