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
 * Runs when the shopper confirms an order. Each stage checks one thing that the order needs, and
 * tells her if it is missing. Then she pays and the order is sent, unless it has already arrived.
 */
export const confirmOrder: Steps = [
  captureConfirmedValues,
  ...inOrder(
    [beginOrder, hasTotal, hasCharge, hasBranch, isSoldSo, hasProducts, hasSameSum],
    [payUnlessSent()],
  ),
];

/** On a slow connection the shopper can confirm before the total has been calculated. */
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

/** Without a delivery cost, asks for the address or, if there is one, calculates the cost again. */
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
 * Reads the branch before the shopper pays, because the order cannot be written without it. Also
 * before the products are checked: in a branch that no longer exists they have no price, so the
 * check would empty the cart.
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
function isSoldSo(then: Steps): Steps {
  return [
    call(
      processes.validateCart,
      {},
      {
        onIgual: [openLoader(), ...then], // the check has closed the loader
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
        // another tab may have ordered the products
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
