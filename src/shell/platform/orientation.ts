import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { Dimensions } from 'react-native';

const NARROWEST_TABLET = 600;

/** A phone on its side shows little more than a page's bars. */
export function keepPhonesUpright() {
  const { width, height } = Dimensions.get('screen');
  if (Math.min(width, height) >= NARROWEST_TABLET) return;
  // Browsers refuse a lock outside of full screen.
  lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {});
}
