import {
  as,
  call,
  custom,
  dbPath,
  given,
  out,
  result,
  run,
  update,
  type Steps,
  type Value,
} from '../author';
import { CART } from '../cart/quantity';
import { confirmationAlert, getDataDB, getDataLocal, sendAlert, setDataDB } from '../kinds';
import { processes } from '../processes';
import { runCode } from '../scripts';
import { ifEmpty, inOrder, openLoader, TRY_AGAIN } from '../steps';

import { ARRIVED } from './arrivedOrder';
import { SUM_UP } from './confirmation';
import { beginOrder, confirmed, keepValues, leave, ofMember, stop } from './confirmedOrder';
import { compareSum } from './placement.script';
import { findSent } from './rememberedOrder';
import { keepOrder, leaveToOrders, orderArrived, payAndSend, takenDetails } from './sendOrder';
import { chooseAddress } from './shownMember';

const EARLIER_ARRIVED = `${ARRIVED}. Si confirmas otra vez, este se hace aparte`;
const CHANGED = 'Tu carrito cambió. Revisa el nuevo total.';
export const NO_PRODUCTS = 'Debes de tener productos';
export const CHECKED = 'func_uFx6YhkRAnufQ9YiKp18jf';

const readCart = { pathOnLS: dbPath([CART]) };

/** What an order needs, in this order; each stage tells the shopper what is missing. */
export const confirmOrder: Steps = [
  keepValues,
  ...inOrder(
    [beginOrder, hasTotal, hasCharge, hasBranch, isSoldSo, hasProducts, hasSameSum],
    [payUnlessSent()],
  ),
];

/** A slow line may still bring what the sums need. */
function hasTotal(then: Steps): Steps {
  return [
    ifEmpty(
      confirmed('Total'),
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

function hasCharge(then: Steps): Steps {
  return [
    given(
      CHECKED,
      ifEmpty(
        confirmed('Envio'),
        [ifEmpty(custom('latitude'), [...leave, askForAddress()], [askForCharge()])],
        then,
      ),
    ),
  ];
}

function askForAddress() {
  return confirmationAlert(
    { title: 'Debes agregar una dirección', acceptText: 'Agregar', cancelText: 'Ahora no' },
    { onAccept: chooseAddress },
  );
}

/** The charge is also missing when the network failed: it is asked for anew, and shown first. */
function askForCharge() {
  return call(
    processes.shippingCost,
    { 'Negocio id': ofMember('sucursal'), Subtotal: confirmed('Subtotal') },
    {
      Costo: [
        ...leave,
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

/** Nobody orders at a price, or from a stock, of before. */
function isSoldSo(then: Steps): Steps {
  return [
    call(
      processes.validateCart,
      {},
      {
        onIgual: [openLoader(), ...then],
        onCambio: [...leave, sendAlert({ title: CHANGED, subtitle: result() }), run(SUM_UP)],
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
        // another tab may have ordered it
        onNoData: [...stop('Carrito vacio'), run(SUM_UP)],
        errorProcess: stop(result()),
        successProcess: then,
      }),
    ),
  ];
}

/** The cart can have changed since the page got its sums. */
function hasSameSum(then: Steps): Steps {
  return [
    runCode(
      compareSum,
      { cart: out('cart'), subtotal: confirmed('Subtotal') },
      { same: then, changed: [...stop(CHANGED), run(SUM_UP)] },
    ),
  ];
}

/**
 * Without its branch an order cannot be written: nobody pays for it. A closed one sells nothing, and
 * the check of the products would empty the cart.
 */
function hasBranch(then: Steps): Steps {
  return [
    as(
      'branch',
      getDataDB(
        { pathOnDb: dbPath(['Tiendas', ofMember('sucursal')]) },
        {
          onNoData: stop('Sucursal no encontrada'),
          errorProcess: stop(TRY_AGAIN),
          successProcess: then,
        },
      ),
    ),
  ];
}

function payUnlessSent() {
  return findSent({
    cart: out('cart'),
    total: confirmed('Total'),
    member: ofMember,
    arrived: earlierArrived,
    begun: earlierBegun,
    missing: payAndSend,
    otherArrived: stop(EARLIER_ARRIVED),
    failed: stop(TRY_AGAIN),
  });
}

/**
 * The store has not begun: what she has changed since the first try goes with the order, too. By its
 * time the database refuses what was given up before and arrives behind it.
 */
function earlierArrived(order: Value, time: Value): Steps {
  return [
    ...keepOrder(order),
    setDataDB(
      { updates: update([['Pedidos', order]], { ...takenDetails, 'Time pedido': time }) },
      {
        sucessProcess: orderArrived(order),
        errorProcess: stop(TRY_AGAIN),
      },
    ),
  ];
}

/** What she has changed since does not reach it any more. */
function earlierBegun(order: Value): Steps {
  return [
    ...keepOrder(order),
    sendAlert({
      title: 'La tienda ya prepara tu pedido',
      subtitle: 'Si cambiaste algo después de enviarlo, escríbele por el chat del pedido.',
    }),
    leaveToOrders(),
  ];
}
