import { confirmationAlert, getDataDB, getDataLocal, sendAlert } from '../builtInFunctions';
import { CART } from '../cart/quantity';
import { as, call, dbPath, memberData, out, result, run, withId, type Steps } from '../dsl';
import { processes } from '../processes';
import { runCode } from '../scripts';
import { ifEmpty, inOrder, openLoader, TRY_AGAIN } from '../steps';

import { ARRIVED } from './arrivedOrder';
import { SUM_UP } from './confirmation';
import {
  beginOrder,
  captureConfirmedValues,
  confirmedMember,
  confirmedValue,
  endAttempt,
  stop,
} from './confirmedOrder';
import { compareSum } from './placement.script';
import { findRememberedOrder } from './rememberedOrder';
import { earlierArrived, earlierBegun, payAndSend } from './sendOrder';
import { changeOrderAddress } from './shownMember';

const EARLIER_ARRIVED = `${ARRIVED}. Si confirmas otra vez, este se hace aparte`;
const CHANGED = 'Tu carrito cambió. Revisa el nuevo total.';
export const NO_PRODUCTS = 'Debes de tener productos';
export const CHECKED = 'func_uFx6YhkRAnufQ9YiKp18jf';

const readCart = { pathOnLS: dbPath([CART]) };

/**
 * Runs when the shopper confirms an order. Each stage checks one requirement, and stops with a
 * message if it is not met. Then she pays and the order is sent, unless an earlier attempt has
 * already reached the store's database.
 */
export const confirmOrder: Steps = [
  captureConfirmedValues,
  ...inOrder(
    [beginOrder, hasTotal, hasCharge, hasBranch, hasCurrentPrices, hasProducts, hasSameSum],
    [payUnlessSent()],
  ),
];

/**
 * Stops if the total is still missing: on a slow connection, the shopper can confirm before it has
 * been calculated.
 */
function hasTotal(then: Steps): Steps {
  return [
    ifEmpty(
      confirmedValue('Total'),
      [
        getDataLocal(readCart, {
          onNoData: stop(NO_PRODUCTS),
          errorProcess: stop(NO_PRODUCTS),
          successProcess: [
            ...stop('Aún calculamos tu total. Revísalo y confirma tu pedido.'),
            run(SUM_UP),
          ],
        }),
      ],
      then,
    ),
  ];
}

/** Calculates a missing delivery cost. If there is no address yet, asks for the address instead. */
function hasCharge(then: Steps): Steps {
  return [
    withId(
      CHECKED,
      ifEmpty(
        confirmedValue('Envio'),
        [ifEmpty(memberData('latitude'), [...endAttempt, askForAddress()], [askForCharge()])],
        then,
      ),
    ),
  ];
}

function askForAddress() {
  return confirmationAlert(
    { title: 'Debes agregar una dirección', acceptText: 'Agregar', cancelText: 'Ahora no' },
    { onAccept: changeOrderAddress },
  );
}

/** Repeats a failed request for the delivery cost. The shopper then has to check the new total. */
function askForCharge() {
  return call(
    processes.shippingCost,
    { 'Negocio id': confirmedMember('sucursal'), Subtotal: confirmedValue('Subtotal') },
    {
      Costo: [
        ...endAttempt,
        sendAlert({
          title: 'Ya calculamos tu envío',
          subtitle: 'Revisa el total y confirma tu pedido.',
        }),
        run(SUM_UP),
      ],
      onError: stop(result()),
    },
  );
}

/**
 * Reads the branch before the shopper pays, because the order cannot be written without it. Has to
 * run before `hasCurrentPrices`, too: products have no price in a branch that no longer exists, so
 * that stage would empty the cart.
 */
function hasBranch(then: Steps): Steps {
  return [
    as(
      'branch',
      getDataDB(
        { pathOnDb: dbPath(['Tiendas', confirmedMember('sucursal')]) },
        {
          onNoData: stop('Sucursal no encontrada'),
          errorProcess: stop(TRY_AGAIN),
          successProcess: then,
        },
      ),
    ),
  ];
}

/** Checks that prices and stock have not changed. */
function hasCurrentPrices(then: Steps): Steps {
  return [
    call(
      processes.validateCart,
      {},
      {
        onIgual: [openLoader(), ...then], // `validateCart` has closed the loader
        onCambio: [...endAttempt, sendAlert({ title: CHANGED, subtitle: result() }), run(SUM_UP)],
        onError: stop(result()),
      },
    ),
  ];
}

function hasProducts(then: Steps): Steps {
  return [
    as(
      'cart',
      getDataLocal(readCart, {
        // the cart can be empty because another tab has ordered the products
        onNoData: [...stop('Carrito vacio'), run(SUM_UP)],
        errorProcess: stop(result()),
        successProcess: then,
      }),
    ),
  ];
}

/** Checks the sum, because the cart may have changed since the page calculated its totals. */
function hasSameSum(then: Steps): Steps {
  return [
    runCode(
      compareSum,
      { cart: out('cart'), subtotal: confirmedValue('Subtotal') },
      { same: then, changed: [...stop(CHANGED), run(SUM_UP)] },
    ),
  ];
}

function payUnlessSent() {
  return findRememberedOrder({
    cart: out('cart'),
    total: confirmedValue('Total'),
    member: confirmedMember,
    arrived: earlierArrived,
    begun: earlierBegun,
    missing: payAndSend,
    otherArrived: stop(EARLIER_ARRIVED),
    failed: stop(TRY_AGAIN),
  });
}
