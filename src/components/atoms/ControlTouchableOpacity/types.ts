import type { GestureResponderEvent } from 'react-native';

export type OnPress = (event: GestureResponderEvent) => void;
