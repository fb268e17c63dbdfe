import { getDataLocal } from '../builtInFunctions';
import { CART } from '../cart/quantity';
import { addUpLines } from '../cart/subtotal';
import { controls } from '../controlIds';
import { as, call, dbPath, input, out, result, run, withId, type Steps } from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  callHide,
  callShow,
  closeLoader,
  ifEmpty,
  modify,
  openLoaderUntilEvent,
  replace,
  set,
} from '../steps';
import { withMoney } from '../texts';

import { showMember } from './shownMember';
import { UNKNOWN_CHARGE, updateTotals } from './totals';

const { confirmation } = controls;

/**
 * Reads the cart only once: placing an order empties it, and a page that listens for changes would
 * then open the page for an empty cart.
 */
const readCart = { pathOnLS: dbPath([CART]), isRealTime: false };

const showAmounts: Steps = [
  withId(
    '29jg67tZsdBfr9q5BUdeDW',
    withMoney(input('Subtotal'), [modify(confirmation.subtotal, 'text', result())]),
    'subtotal',
  ),
  ifEmpty(
    input('Envio'),
    [modify(confirmation.shipping, 'text', UNKNOWN_CHARGE)],
    [
      withId(
        'func_6Khi3pXwRWY12sMdRQosqM',
        withMoney(input('Envio'), [modify(confirmation.shipping, 'text', result())]),
        'envio',
      ),
    ],
  ),
  withId(
    'eovsuAjYev3qMZqnLhTJgL',
    withMoney(input('Total'), [
      modify(confirmation.secondTotal, 'text', result()),
      withId('func_aFJtzM9v791539vkkNJvGk', callShow(confirmation.totals)),
      closeLoader(),
    ]),
    'total to money',
  ),
];

/** The step that recalculates the totals of the page. */
export const SUM_UP = recordId('sums of the confirmation page');

const DELIVERY_TIME = 'func_xyC37uchGoJcaqDX25JEfg';
const SHOW_CHANGE_FIELD = 'func_6wmYGGjUXzrb4dqzAFQYUF';
const SHOW_CLUB_CARD = 'func_jfAHVK95EyFGLEgo4zRsge';

/** Calculates the totals if they are missing, for example after a change of address. */
export const showConfirmation: Steps = [
  ...showMember,
  run(SHOW_CHANGE_FIELD),
  run(SHOW_CLUB_CARD),
  ifEmpty(input('Total'), [run(SUM_UP)], showAmounts),
  as('cart', getDataLocal(readCart, { successProcess: [showDeliveryTime()] })),
];

function showDeliveryTime() {
  return withId(
    DELIVERY_TIME,
    call(
      processes.deliveryTime,
      { Carrito: out('cart') },
      {
        onTiempo: [
          withId(
            'func_4nLjjHJufvJxxb3ZTUwCP6',
            modify(confirmation.deliveryTime, 'text', result()),
          ),
        ],
      },
    ),
  );
}

export const handlers: Steps = [withId(SUM_UP, sumUp())];

function sumUp() {
  return getDataLocal(readCart, {
    onNoData: [replace(pages.emptyCart), closeLoader()],
    errorProcess: [closeLoader()],
    successProcess: [
      openLoaderUntilEvent(),
      set('Total', ''),
      ...showMember,
      ...addUpLines(out(SUM_UP), [
        updateTotals({
          page: pages.confirmation,
          ids: {
            cost: recordId('cost on the confirmation page'),
            total: recordId('total of the confirmation page'),
          },
          clear: [withId('Ei1W7G249tSToEtpvJMGV', callHide(confirmation.totals))],
          show: showAmounts,
        }),
      ]),
    ],
  });
}
