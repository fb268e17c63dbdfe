import { BackHandler } from 'react-native';

import type { AddBackListener } from './backButton.types';

export const addBackListener: AddBackListener = (listener) =>
  BackHandler.addEventListener('hardwareBackPress', listener);
