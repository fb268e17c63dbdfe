import { withId } from '../dsl';
import type { Bodies } from '../processes';
import { closeLoader } from '../steps';

export const bodies: Bodies = {
  hideLoader: [withId('func_oZGdTpdsnyqF8iBzSRJ9Uu', closeLoader())],
};
