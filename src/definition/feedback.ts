import { modifyDOM, sendAlert, toastNotification } from './builtInFunctions';
import { input, withId } from './dsl';
import type { Bodies } from './processes';
import { closeLoader, ifEmpty, openLoader } from './steps';

export const bodies: Bodies = {
  showLoader: [withId('func_8Kbc7ETkpY2oMVrJA5fC7Q', openLoader())],

  // the loader covers alerts, so it is closed first
  alert: [
    withId(
      'func_bfwQWf4BCZrKHMq2fbHDf1',
      ifEmpty(
        input('Title'),
        [
          withId('func_oDMoXt1H9JAphsWpuAo6Zd', toastNotification({ message: input('Mensaje') })),
          withId('func_s7opjSPA6X9j2S7V5fsfKR', closeLoader()),
        ],
        [
          withId('func_mPbZ66VwedS7afaYmqtEs7', closeLoader()),
          withId(
            'xcpcpCGFnVknUpDY7jx5p7',
            sendAlert({ title: input('Title'), subtitle: input('Mensaje') }),
          ),
        ],
      ),
    ),
  ],

  showControl: [
    withId(
      'func_5SVjcrmzYRy1e1ugqAnX5U',
      modifyDOM({ element: input('Control'), property: 'isHidden', data: input('isHidden') }),
    ),
  ],
};
