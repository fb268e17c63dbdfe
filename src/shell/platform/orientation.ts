import { Dimensions } from 'react-native';

import { lockPortrait } from './orientationLock';

const NARROWEST_TABLET = 600;

/** Keeps phones in portrait: in landscape, a page's bars leave almost no room for its content. */
export function keepPhonesUpright() {
  const { width, height } = Dimensions.get('screen');
  if (Math.min(width, height) < NARROWEST_TABLET) lockPortrait();
}
