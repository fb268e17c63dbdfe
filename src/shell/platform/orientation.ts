import { Dimensions } from 'react-native';

import { keepUpright } from './screenLock';

const NARROWEST_TABLET = 600;

/** A phone on its side shows little more than a page's bars. */
export function keepPhonesUpright() {
  const { width, height } = Dimensions.get('screen');
  if (Math.min(width, height) < NARROWEST_TABLET) keepUpright();
}
