import type { OnPress } from './types';

/** Phones give a press to one thing only. */
export const ownPress = (onPress?: OnPress) => onPress;
