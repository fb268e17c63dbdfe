import { buildSettings } from '@/shell/buildSettings';

import { askForNotifications } from '../account/notifications';
import {
  app,
  call,
  compute,
  dbPath,
  give,
  given,
  input,
  last,
  now,
  object,
  out,
  put,
  result,
  run,
  update,
  type Steps,
  type Value,
} from '../author';
import { CART } from '../cart/quantity';
import { controls } from '../controlIds';
import { recordId } from '../ids';
import {
  analyticsLogEvent,
  getDataDB,
  getDataLocal,
  sendAlert,
  setAppValue,
  setDataDB,
  setDataLocal,
} from '../kinds';
import { tellStaff } from '../orders/storeStaff';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { closeLoader, closeSheet, modify, replace, runScript, toast, when } from '../steps';

import { confirmed, endOrder, ifSameMember, leave, ofMember, stop } from './confirmedOrder';
import { orderRecord } from './orderRecord';
import { forgetSent, idFor, keepSent } from './rememberedOrder';
import { forgetPayment } from './rememberedPayment';

const ORDER = 'func_9LrwaNR5cSf8LkSz925udT';
const PAYMENT = 'func_8scoU1jqQB6UqLFqczfWsC';
const WRITE = 'func_gEUotbbLmLfQGyXcxa5fhq';

/** Keeps the failure for the store's staff and tells the shopper. */
const report = (
  code: string,
  failure: Value,
  message: Parameters<typeof sendAlert>[0],
  payload?: Value,
) => {
  const tell = [...leave, sendAlert(message), analyticsLogEvent({ eventName: code, payload })];
  return call(
    processes.reportError,
    { Error: code, Error_input: failure },
    { onSuccess: tell, onError: tell },
  );
};

const NEW_ORDER = 'pedido recibido';
const newOrder = (member: 'id' | 'cart') => app(NEW_ORDER, member);
const AFTER_ORDER = recordId('order placed');

export const orderArrived = (order: Value): Steps => [
  call(processes.notifyStore, { 'Negocio id': ofMember('sucursal'), 'id pedido': order }),
  setAppValue({ key: NEW_ORDER, value: object({ id: order, cart: out('cart') }) }),
  run(AFTER_ORDER),
];

/** What the cart holds besides: another tab may have filled it meanwhile. */
const notOrdered = compute(
  getDataLocal(
    { pathOnLS: dbPath([CART]) },
    {
      successProcess: [
        runScript(
          `
const left = Object.entries(args.cart).filter(([key]) => !(key in args.ordered));
return left.length > 0 ? Object.fromEntries(left) : undefined;`,
          { cart: result(), ordered: newOrder('cart') },
        ),
        give(last()),
      ],
      onNoData: [give()],
      errorProcess: [give()],
    },
  ),
);

/** The button stays locked until the orders page has taken the place of this one. */
const afterOrder = given(
  AFTER_ORDER,
  setDataLocal(
    { updates: put(CART, notOrdered) },
    {
      errorProcess: leave,
      successProcess: [
        closeLoader(),
        forgetPayment, // first: what is left of it alone would pay the next order
        forgetSent,
        when(confirmed('aplicoCupon'), '==', true, [
          call(processes.redeemCoupon, { dataCupon: confirmed('cupon') }),
        ]),
        closeSheet,
        run('func_h8pYLCRHdtBEi1xKCjtmL5'), // change in cash
        modify(controls.confirmation.notes, 'value', ''),
        given(
          'func_aiTWitmMY1R9faeRWKNy51',
          call(
            processes.withinHours,
            { timestamp: now },
            {
              onInTime: [
                replace(
                  pages.orders,
                  { dentro_del_horario: result(), pedido: newOrder('id') },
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
    },
  ),
);

const notWritten = given(
  recordId('order not written'),
  report('Error 601', out(WRITE), { title: 'Error ', subtitle: out(WRITE) }),
);

/**
 * A line that is lost and found sends the order twice, and the store may have begun with it by then:
 * the database refuses what it has.
 */
const lookForOrder = getDataDB(
  { pathOnDb: dbPath(['Pedidos', out(ORDER)]) },
  {
    successProcess: orderArrived(out(ORDER)),
    onNoData: [notWritten],
    errorProcess: [run(notWritten)],
  },
);

const sendOrder = given(
  WRITE,
  setDataDB(
    {
      updates: update(
        [['Pedidos', out(ORDER)]],
        orderRecord({
          branch: (member) => out('branch', member),
          cart: out('cart'),
          member: ofMember,
          payment: out(PAYMENT),
          sum: confirmed,
        }),
      ),
    },
    {
      sucessProcess: orderArrived(out(ORDER)),
      errorProcess: [lookForOrder],
    },
  ),
  'GUardar pedido',
);

const CONTENT = object({
  cart: out('cart'),
  total: confirmed('Total'),
  member: confirmed('member'),
});

/** What was paid waits for the member's next order. */
const writeOrder: Steps = [
  ifSameMember(
    [given(ORDER, idFor(CONTENT)), ...keepSent(out(ORDER), CONTENT), sendOrder],
    stop('Tu pedido no se hizo: tu sesión se cerró en otra ventana'),
  ),
];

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
      onPagoID: writeOrder,
      onError: [report('Error 600', result(), { title: out(PAYMENT) }, out(PAYMENT))],
    },
  ),
);

export const handlers: Steps = [afterOrder];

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
