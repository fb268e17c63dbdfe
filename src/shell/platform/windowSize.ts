import { Dimensions } from 'react-native';

export function getWindowSize() {
  const { width, height } = Dimensions.get('window');
  return { width, height };
}
