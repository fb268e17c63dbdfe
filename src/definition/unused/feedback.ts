import { given } from '../author';
import type { Bodies } from '../processes';
import { closeLoader } from '../steps';

export const bodies: Bodies = {
  hideLoader: [given('func_oZGdTpdsnyqF8iBzSRJ9Uu', closeLoader())],
};
