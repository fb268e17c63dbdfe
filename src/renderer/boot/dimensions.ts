import { useEffect, useState } from 'react';
import { Dimensions, useWindowDimensions, type ScaledSize } from 'react-native';

export const useWindowsDimentions = useWindowDimensions;

export function useScreenDimentions() {
  const [screen, setScreen] = useState<ScaledSize>(() => Dimensions.get('screen'));
  useEffect(() => {
    const subscription = Dimensions.addEventListener('change', (sizes) => setScreen(sizes.screen));
    return () => subscription.remove();
  }, []);
  return screen;
}
