import { given, input } from './author';
import { modifyDOM, sendAlert, toastNotification } from './kinds';
import type { Bodies } from './processes';
import { closeLoader, ifEmpty, openLoader } from './steps';

export const bodies: Bodies = {
  showLoader: [given('func_8Kbc7ETkpY2oMVrJA5fC7Q', openLoader())],

  // the loader covers alerts, so it is closed first
  alert: [
    given(
      'func_bfwQWf4BCZrKHMq2fbHDf1',
      ifEmpty(
        input('Title'),
        [
          given('func_oDMoXt1H9JAphsWpuAo6Zd', toastNotification({ message: input('Mensaje') })),
          given('func_s7opjSPA6X9j2S7V5fsfKR', closeLoader()),
        ],
        [
          given('func_mPbZ66VwedS7afaYmqtEs7', closeLoader()),
          given(
            'xcpcpCGFnVknUpDY7jx5p7',
            sendAlert({ title: input('Title'), subtitle: input('Mensaje') }),
          ),
        ],
      ),
    ),
  ],

  showControl: [
    given(
      'func_5SVjcrmzYRy1e1ugqAnX5U',
      modifyDOM({ element: input('Control'), property: 'isHidden', data: input('isHidden') }),
    ),
  ],
};
