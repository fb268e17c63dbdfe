import { as, call, compute, dbPath, given, input, out, run, type Steps } from '../author';
import { CART } from '../cart/quantity';
import { addUpLines } from '../cart/subtotal';
import { recordId } from '../ids';
import { getDataLocal } from '../kinds';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { closeLoader, ifEmpty, openLoaderUntilEvent, replace, set } from '../steps';

import { askForTotals } from './totals';

/** Read once: placing the order empties the cart while the page still shows. */
const readCart = { pathOnLS: dbPath([CART]), isRealTime: false };

const showAmounts: Steps = [
  run('29jg67tZsdBfr9q5BUdeDW'), // subtotal
  run('func_6Khi3pXwRWY12sMdRQosqM'), // shipping
  run('func_efy8qAFZ3xNAPzQv2EfFUp'), // total
  run('eovsuAjYev3qMZqnLhTJgL'), // second total, and the box around the sums
];

/** Makes the sums of the page anew. */
export const SUM_UP = recordId('sums of the confirmation page');

const sumUp = getDataLocal(readCart, {
  onNoData: [replace(pages.emptyCart), closeLoader()],
  errorProcess: [closeLoader()],
  successProcess: [
    openLoaderUntilEvent(),
    set('direccion', compute(run('hmzw1yaj96UUBYkrx1hdF5'))),
    run('func_2reLinnRDFsW8y2mhdoR1N'),
    ...addUpLines(out(SUM_UP), [
      askForTotals({
        page: pages.confirmation,
        ids: [
          recordId('cost on the confirmation page'),
          recordId('total of the confirmation page'),
        ],
        clear: [run('Ei1W7G249tSToEtpvJMGV')],
        show: showAmounts,
      }),
    ]),
  ],
});

const DELIVERY_TIME = 'func_xyC37uchGoJcaqDX25JEfg';

/** Pages other than the checkout page open this one without its sums. */
export const showConfirmation: Steps = [
  run('func_2reLinnRDFsW8y2mhdoR1N'), // address
  run('func_6wmYGGjUXzrb4dqzAFQYUF'), // the field for change in cash
  run('func_jfAHVK95EyFGLEgo4zRsge'), // club card
  run('func_2CJxTAhvuoEbbCHBCKvFGr'), // payment
  ifEmpty(input('Total'), [run(SUM_UP)], showAmounts),
  as(
    'cart',
    getDataLocal(readCart, {
      successProcess: [
        given(
          DELIVERY_TIME,
          call(
            processes.deliveryTime,
            { Carrito: out('cart') },
            { onTiempo: [run('func_4nLjjHJufvJxxb3ZTUwCP6')] },
          ),
        ),
      ],
    }),
  ),
];

export const handlers: Steps = [given(SUM_UP, sumUp)];
