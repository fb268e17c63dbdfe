import { notePressed } from '@/shell/platform/readingPlace';

import type { OnPress } from './types';

/** Phones give a press to one thing only. */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    notePressed(event?.currentTarget);
    onPress(event);
  });
