import { given, input } from '../author';
import { modifyDOM } from '../kinds';
import type { Bodies } from '../processes';
import { closeLoader, openLoader } from '../steps';

export const bodies: Bodies = {
  showLoader: [given('func_8Kbc7ETkpY2oMVrJA5fC7Q', openLoader())],
  hideLoader: [given('func_oZGdTpdsnyqF8iBzSRJ9Uu', closeLoader())],
  showControl: [
    given(
      'func_5SVjcrmzYRy1e1ugqAnX5U',
      modifyDOM({ element: input('Control'), property: 'isHidden', data: input('isHidden') }),
    ),
  ],
};
