import { notePressed } from '@/shell/platform/screenReader';

import type { OnPress } from './types';

/** Phones deliver a press only to the innermost control, so nothing has to be filtered out here. */
export const ownPress = (onPress?: OnPress): OnPress | undefined =>
  onPress &&
  ((event) => {
    notePressed(event?.currentTarget);
    onPress(event);
  });
