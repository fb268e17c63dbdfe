import { buildSettings } from '@/shell/buildSettings';

import { askForNotifications } from '../account/notifications';
import { analyticsLogEvent, getDataDB, sendAlert, setDataDB } from '../builtInFunctions';
import {
  as,
  call,
  dbPath,
  input,
  mapValues,
  now,
  object,
  out,
  result,
  run,
  update,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { notifyStaff } from '../orders/storeStaff';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { closeLoader, closeSheet, replace, toast, TRY_AGAIN, when } from '../steps';

import { cleanUpOrder } from './arrivedOrder';
import {
  confirmedMember,
  confirmedValue,
  endAttempt,
  ifSameMember,
  releaseOrderLock,
  stop,
} from './confirmedOrder';
import { orderDetails, orderRecord } from './orderRecord';
import {
  detailsToWrite,
  orderIdFor,
  placeOf,
  sentOrder,
  storeOrderLocally,
} from './rememberedOrder';

const ORDER = 'func_9LrwaNR5cSf8LkSz925udT';
const PAYMENT = 'func_8scoU1jqQB6UqLFqczfWsC';
const WRITE = 'func_gEUotbbLmLfQGyXcxa5fhq';

/**
 * The content that identifies an order: another attempt with the same content is a retry. `payment`
 * is the method that has paid for the order, even if the shopper has now chosen another one.
 */
const CONTENT = object({
  cart: out('cart'),
  total: confirmedValue('Total'),
  payment: out(PAYMENT),
  place: object(placeOf(confirmedMember)),
});

const details = orderDetails(out('cart'), confirmedMember);
/**
 * Stores the order on the device. Has to run before each attempt to write the order to the
 * database, so that a retry knows which order may already be there. `afterOrder` also reads the id
 * and the cart of the order from the device.
 */
const rememberOrder = (order: Value): Steps => [
  as('details', detailsToWrite(order, object(details))),
  ...storeOrderLocally(order, CONTENT, out('details')),
];
/** The details as `rememberOrder` has prepared them. */
const detailsToSend = mapValues(details, (_, name) => out('details', name));

const AFTER_ORDER = recordId('order placed');
const NOT_WRITTEN = recordId('order not written');

/** Pays for the order and writes it. Reads the outputs `branch` and `cart` of earlier steps. */
export const payAndSend = withId(
  PAYMENT,
  call(
    processes.pay,
    {
      MetodoPago: confirmedMember('brand'),
      PagoID: confirmedMember('pago default'),
      Total: confirmedValue('Total'),
    },
    {
      onPagoID: writeOrder(),
      onError: [report('Error 600', result(), { title: out(PAYMENT) }, out(PAYMENT))],
    },
  ),
);

/**
 * Writes the order, unless the member has been signed out in another tab. In that case, the device
 * keeps her payment for her next order.
 */
function writeOrder(): Steps {
  return [
    ifSameMember(
      [withId(ORDER, orderIdFor(CONTENT)), ...rememberOrder(out(ORDER)), sendOrder()],
      stop('Tu pedido no se hizo: tu sesión se cerró en otra ventana'),
    ),
  ];
}

function sendOrder() {
  return withId(
    WRITE,
    setDataDB(
      {
        updates: update(
          [['Pedidos', out(ORDER)]],
          orderRecord({
            branch: (member) => out('branch', member),
            details: detailsToSend,
            member: confirmedMember,
            payment: out(PAYMENT),
            sum: confirmedValue,
          }),
        ),
      },
      {
        sucessProcess: orderArrived(out(ORDER)),
        errorProcess: [lookForOrder()],
      },
    ),
    'GUardar pedido',
  );
}

/**
 * After a failed write, checks whether the order is in the database anyway. After a reconnect, for
 * example, a write can be sent twice: the database rejects the second one if the store has already
 * begun to prepare the order. If the stored order has an older time, it comes from an earlier
 * attempt and lacks the latest changes, so the shopper has to confirm again.
 */
function lookForOrder() {
  return getDataDB(
    { pathOnDb: dbPath(['Pedidos', out(ORDER)]) },
    {
      successProcess: [
        when(
          result('Time pedido'),
          '<',
          confirmedValue('time'),
          [run(NOT_WRITTEN)],
          orderArrived(out(ORDER)),
        ),
      ],
      onNoData: [notWritten()],
      errorProcess: [run(NOT_WRITTEN)],
    },
  );
}

function notWritten() {
  return withId(
    NOT_WRITTEN,
    report('Error 601', out(WRITE), { title: 'Error ', subtitle: out(WRITE) }),
  );
}

/** Logs the failure in the database and tells the shopper. */
function report(
  code: string,
  failure: Value,
  message: Parameters<typeof sendAlert>[0],
  payload?: Value,
) {
  const tell = [...endAttempt, sendAlert(message), analyticsLogEvent({ eventName: code, payload })];
  return call(
    processes.reportError,
    { Error: code, Error_input: failure },
    { onSuccess: tell, onError: tell },
  );
}

// ---------- the store has the order

/**
 * Cleans up and opens the orders page. If the member was signed out meanwhile,
 * `cleanUpRememberedOrder` cleans up at her next visit.
 */
function leaveToOrders() {
  return ifSameMember([run(AFTER_ORDER)], endAttempt);
}

function orderArrived(order: Value): Steps {
  return [
    call(processes.notifyStore, { 'Negocio id': confirmedMember('sucursal'), 'id pedido': order }),
    leaveToOrders(),
  ];
}

/**
 * For a retry whose order is already in the database: adds what the shopper has changed since, and
 * replaces the time of the order by the newer `time`. The database rejects writes with an older
 * time, so a late write of an earlier attempt cannot undo the changes.
 */
export function earlierArrived(order: Value, time: Value): Steps {
  return [
    ...rememberOrder(order),
    setDataDB(
      { updates: update([['Pedidos', order]], { ...detailsToSend, 'Time pedido': time }) },
      {
        sucessProcess: orderArrived(order),
        errorProcess: stop(TRY_AGAIN),
      },
    ),
  ];
}

/** For a retry whose order can no longer be changed: the store prepares it, or it has a driver. */
export function earlierBegun(order: Value): Steps {
  return [
    ...rememberOrder(order),
    sendAlert({
      title: 'Tu pedido ya no se puede cambiar',
      subtitle: 'Si cambiaste algo después de enviarlo, escríbelo en el chat del pedido.',
    }),
    leaveToOrders(),
  ];
}

export const handlers: Steps = [afterOrder()];

function afterOrder() {
  return withId(
    AFTER_ORDER,
    cleanUpOrder(
      sentOrder('content.cart'),
      [
        closeLoader(),
        when(confirmedValue('aplicoCupon'), '==', true, [
          call(processes.redeemCoupon, { dataCupon: confirmedValue('cupon') }),
        ]),
        closeSheet,
        openOrders(),
      ],
      endAttempt,
    ),
  );
}

/** Opens the orders page, and only then releases the lock that blocks the order button. */
function openOrders() {
  return withId(
    'func_aiTWitmMY1R9faeRWKNy51',
    call(
      processes.withinHours,
      { timestamp: now },
      {
        onInTime: [
          replace(
            pages.orders,
            { dentro_del_horario: result(), pedido: sentOrder('id') },
            { transition: 'FadeIn', transitionSpeed: 'Slow' },
          ),
          toast('Recibimos tu pedido', 'long'),
          releaseOrderLock,
          askForNotifications,
        ],
      },
    ),
  );
}

export const bodies: Bodies = {
  notifyStore: [
    notifyStaff({
      branch: input('Negocio id'),
      title: 'Nuevo pedido',
      body: 'Felicidades!, tienes un nuevo pedido',
      process: buildSettings.otherProcesses.storeOrder,
      params: { PedidoID: input('id pedido') },
    }),
  ],
};
