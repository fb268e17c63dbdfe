import { buildSettings } from '@/shell/buildSettings';

import { askForNotifications } from '../account/notifications';
import {
  as,
  call,
  dbPath,
  given,
  input,
  mapValues,
  now,
  object,
  out,
  result,
  run,
  update,
  type Steps,
  type Value,
} from '../author';
import { recordId } from '../ids';
import { analyticsLogEvent, getDataDB, sendAlert, setDataDB } from '../kinds';
import { tellStaff } from '../orders/storeStaff';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { closeLoader, closeSheet, replace, toast, when } from '../steps';

import { settleOrder } from './arrivedOrder';
import { confirmed, endOrder, ifSameMember, leave, ofMember, stop } from './confirmedOrder';
import { orderDetails, orderRecord } from './orderRecord';
import { detailsToWrite, idFor, keepSent, placeOf, sentNow } from './rememberedOrder';

const ORDER = 'func_9LrwaNR5cSf8LkSz925udT';
const PAYMENT = 'func_8scoU1jqQB6UqLFqczfWsC';
const WRITE = 'func_gEUotbbLmLfQGyXcxa5fhq';

/** What an attempt to order holds: what a card has paid stays so, however she would pay by now. */
const CONTENT = object({
  cart: out('cart'),
  total: confirmed('Total'),
  payment: out(PAYMENT),
  place: object(placeOf(ofMember)),
});

const details = orderDetails(out('cart'), ofMember);
/** For the write that follows: what is kept now tells the next try what this one may have brought. */
export const takenDetails = mapValues(details, (_, name) => out('details', name));
export const keepOrder = (order: Value): Steps => [
  as('details', detailsToWrite(order, object(details))),
  ...keepSent(order, CONTENT, out('details')),
];

const AFTER_ORDER = recordId('order placed');
const NOT_WRITTEN = recordId('order not written');

/** Pays and writes; the branch and the cart have been read by then. */
export const payAndSend = given(
  PAYMENT,
  call(
    processes.pay,
    {
      MetodoPago: ofMember('brand'),
      PagoID: ofMember('pago default'),
      Total: confirmed('Total'),
    },
    {
      onPagoID: writeOrder(),
      onError: [report('Error 600', result(), { title: out(PAYMENT) }, out(PAYMENT))],
    },
  ),
);

/** What was paid waits for the member's next order. */
function writeOrder(): Steps {
  return [
    ifSameMember(
      [given(ORDER, idFor(CONTENT)), ...keepOrder(out(ORDER)), sendOrder()],
      stop('Tu pedido no se hizo: tu sesión se cerró en otra ventana'),
    ),
  ];
}

function sendOrder() {
  return given(
    WRITE,
    setDataDB(
      {
        updates: update(
          [['Pedidos', out(ORDER)]],
          orderRecord({
            branch: (member) => out('branch', member),
            details: takenDetails,
            member: ofMember,
            payment: out(PAYMENT),
            sum: confirmed,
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
 * A line that is lost and found sends the order twice, and the store may have begun with it by then:
 * the database refuses what it has. An earlier try that arrives meanwhile lacks what she has changed
 * since: the next press brings it.
 */
function lookForOrder() {
  return getDataDB(
    { pathOnDb: dbPath(['Pedidos', out(ORDER)]) },
    {
      successProcess: [
        when(
          result('Time pedido'),
          '<',
          confirmed('time'),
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
  return given(
    NOT_WRITTEN,
    report('Error 601', out(WRITE), { title: 'Error ', subtitle: out(WRITE) }),
  );
}

/** Keeps the failure for the store's staff and tells the shopper. */
function report(
  code: string,
  failure: Value,
  message: Parameters<typeof sendAlert>[0],
  payload?: Value,
) {
  const tell = [...leave, sendAlert(message), analyticsLogEvent({ eventName: code, payload })];
  return call(
    processes.reportError,
    { Error: code, Error_input: failure },
    { onSuccess: tell, onError: tell },
  );
}

// ---------- the store has the order

/** Where its member has been signed out by now, it waits for her next visit. */
export function leaveToOrders() {
  return ifSameMember([run(AFTER_ORDER)], leave);
}

export function orderArrived(order: Value): Steps {
  return [
    call(processes.notifyStore, { 'Negocio id': ofMember('sucursal'), 'id pedido': order }),
    leaveToOrders(),
  ];
}

export const handlers: Steps = [afterOrder()];

/** The button stays locked until the orders page has taken the place of this one. */
function afterOrder() {
  return given(
    AFTER_ORDER,
    settleOrder(
      sentNow('content.cart'),
      [
        closeLoader(),
        when(confirmed('aplicoCupon'), '==', true, [
          call(processes.redeemCoupon, { dataCupon: confirmed('cupon') }),
        ]),
        closeSheet,
        given(
          'func_aiTWitmMY1R9faeRWKNy51',
          call(
            processes.withinHours,
            { timestamp: now },
            {
              onInTime: [
                replace(
                  pages.orders,
                  { dentro_del_horario: result(), pedido: sentNow('id') },
                  { transition: 'FadeIn', transitionSpeed: 'Slow' },
                ),
                toast('Recibimos tu pedido', 'long'),
                endOrder,
                askForNotifications,
              ],
            },
          ),
        ),
      ],
      leave,
    ),
  );
}

export const bodies: Bodies = {
  notifyStore: [
    tellStaff({
      branch: input('Negocio id'),
      title: 'Nuevo pedido',
      body: 'Felicidades!, tienes un nuevo pedido',
      process: buildSettings.otherProcesses.storeOrder,
      params: { PedidoID: input('id pedido') },
    }),
  ],
};
