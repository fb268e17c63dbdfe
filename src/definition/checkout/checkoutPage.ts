import { getDataLocal, setUserCustomData } from '../builtInFunctions';
import { CART } from '../cart/quantity';
import { addUpLines } from '../cart/subtotal';
import { controls } from '../controlIds';
import {
  as,
  call,
  compute,
  dbPath,
  input,
  memberData,
  out,
  result,
  returnValue,
  run,
  withCustomName,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  askToTryAgain,
  closeLoader,
  hide,
  ifEmpty,
  modify,
  openLoaderUntilEvent,
  replace,
  show,
  when,
} from '../steps';
import { money, withMoney } from '../texts';

import { UNKNOWN_CHARGE, updateTotals } from './totals';

const { checkout } = controls;

export const SHOW_DELIVERY_OR_PICKUP = 'func_dbK2EfK5YK8unsDEQdQr3E';
const SHOW_SUBTOTAL = 'func_xdvAro2JzE6GjdjMf3o1g8';
const SHOW_TOTAL = 'func_vMcCAkb3yEHod5bVE79Fim';

const sums = [
  checkout.shipping,
  checkout.sheetShipping,
  checkout.total,
  checkout.secondTotal,
  checkout.sheetTotal,
];

const writeCharge = (charge: Value) =>
  [checkout.shipping, checkout.sheetShipping].map((id) => modify(id, 'text', charge));

const writeAddress = (address: Value) =>
  [checkout.address, checkout.sheetAddress].map((id) => modify(id, 'text', address));

const totals = withId(
  recordId('totals of the checkout page'),
  updateTotals({
    page: pages.checkout,
    ids: { cost: 'func_euD5o2nMhR7iSnBGcHABFR', total: 'func_oGzpA2CQLb3Hp5R6XKpCmD' },
    clear: sums.map((text) => modify(text, 'text', '')),
    show: [
      run(SHOW_SUBTOTAL),
      ifEmpty(input('Envio'), writeCharge(UNKNOWN_CHARGE), writeCharge(money(input('Envio')))),
      run(SHOW_TOTAL),
    ],
  }),
);

/** Shows the totals of the cart, and updates them when it changes while the page is open. */
export const showSummary: Steps = [
  as(
    'cart',
    getDataLocal(
      { pathOnLS: dbPath([CART]), isRealTime: true },
      {
        onNoData: [replace(pages.emptyCart), closeLoader()],
        errorProcess: [closeLoader()],
        successProcess: [
          ...addUpLines(out('cart'), [run(totals)]),
          call(
            processes.deliveryTime,
            { Carrito: out('cart') },
            { onTiempo: [modify(checkout.deliveryTime, 'text', result())] },
          ),
          withCustomName(
            'Validar dirección',
            ifEmpty(
              memberData('direccion'),
              writeAddress('Agregar una direccion'),
              writeAddress(memberData('direccion')),
            ),
          ),
        ],
      },
    ),
  ),
];

/**
 * Switches between delivery and pickup. Saves the choice before it calculates the totals, because
 * pickup has no delivery cost.
 */
export const changePickup: Steps = [
  openLoaderUntilEvent(),
  setUserCustomData(
    {
      key: 'recogerTienda',
      value: compute(
        when(memberData('recogerTienda'), '==', true, [returnValue(false)], [returnValue(true)]),
      ),
    },
    {
      then: [run(SHOW_DELIVERY_OR_PICKUP), run(totals)],
      error: [run(SHOW_DELIVERY_OR_PICKUP), askToTryAgain],
      notLoggedIn: [run(SHOW_DELIVERY_OR_PICKUP), askToTryAgain],
    },
  ),
];

export const handlers: Steps = [
  totals,
  withId(
    SHOW_SUBTOTAL,
    withMoney(input('Subtotal'), [
      withId('func_suvvVuCLiwYKwEjZvQQ87j', modify(checkout.subtotal, 'text', result())),
      withId('func_8zwZw8JWKFCCKRT2g3X1mP', modify(checkout.sheetSubtotal, 'text', result())),
    ]),
  ),
  withId(
    SHOW_TOTAL,
    withMoney(input('Total'), [
      withId('func_mjdjyPPioZUDqqqQi2tuCo', modify(checkout.total, 'text', result())),
      withId('func_ka7z9FGk3zawYnA1wQCHgC', modify(checkout.sheetTotal, 'text', result())),
      modify(checkout.secondTotal, 'text', result()),
    ]),
  ),
  withId(
    SHOW_DELIVERY_OR_PICKUP,
    when(
      memberData('recogerTienda'),
      '==',
      true,
      [
        modify(checkout.pickup, 'value', true),
        withId('func_xhiEQT9q5V4D1tVbpNwUfj', hide(checkout.delivery)),
        withId('func_wcgxALf62tDD4qSpNuGtys', show(checkout.pickupSection)),
        modify(checkout.sheetPickup, 'value', true),
        hide(checkout.sheetDelivery),
      ],
      [
        modify(checkout.pickup, 'value', false),
        show(checkout.delivery),
        hide(checkout.pickupSection),
        modify(checkout.sheetPickup, 'value', false),
        show(checkout.sheetDelivery),
      ],
    ),
    'recoger tienda',
  ),
];
