import { buildSettings } from '@/shell/buildSettings';

import { askForNotifications } from '../account/notifications';
import {
  answer,
  app,
  as,
  call,
  custom,
  dbPath,
  given,
  input,
  last,
  now,
  out,
  result,
  run,
  update,
  userId,
  type Steps,
  type Value,
} from '../author';
import { CART } from '../cart/quantity';
import { controls } from '../controlIds';
import { recordId } from '../ids';
import {
  analyticsLogEvent,
  concat,
  confirmationAlert,
  deleteDataLocal,
  endAlone,
  getDataDB,
  getDataLocal,
  randomNumber,
  sendAlert,
  setAppValue,
  setDataDB,
  startAlone,
  uuidV1,
} from '../kinds';
import { tellStaff } from '../orders/storeStaff';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import {
  buildRecord,
  closeLoader,
  closeSheet,
  ifEmpty,
  modify,
  openLoader,
  replace,
  runScript,
  toast,
  when,
} from '../steps';

import { SUM_UP } from './confirmation';
import { orderRecord } from './orderRecord';
import { findSent, forgetSent, keepSent } from './rememberedOrder';
import { forgetPayment } from './rememberedPayment';
import { chooseAddress, shownMember, type ShownKey } from './shownMember';

/** A second press does nothing, and another tab tells that the order is on its way. */
const UNDER_WAY = 'pedido en curso';
const end = endAlone({ name: UNDER_WAY });
const leave: Steps = [end, closeLoader()];
const stop = (subtitle: Value): Steps => [...leave, sendAlert({ subtitle })];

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

const ORDER = 'func_9LrwaNR5cSf8LkSz925udT';
const PAYMENT = 'func_8scoU1jqQB6UqLFqczfWsC';
const WRITE = 'func_gEUotbbLmLfQGyXcxa5fhq';

/** The page's values as the shopper confirms them: by the end of the payment it may be left. */
const CONFIRMED = [
  'Subtotal',
  'IVA',
  'Servicio',
  'Envio',
  'Total',
  'aplicoCupon',
  'cupon',
] as const;
const AT_PRESS = recordId('values of a confirmed order');
export const keepValues = given(
  AT_PRESS,
  buildRecord({
    ...Object.fromEntries(CONFIRMED.map((name) => [name, input(name)])),
    member: shownMember,
    account: userId,
  }),
);
const confirmed = (name: (typeof CONFIRMED)[number]) => out(AT_PRESS, name);
const ofMember = (key: ShownKey) => out(AT_PRESS, `member.${key}`);

/** The orders page marks it. */
const NEW_ORDER = 'pedido recibido';
const AFTER_ORDER = recordId('order placed');

const orderArrived = (order: Value): Steps => [
  call(processes.notifyStore, { 'Negocio id': ofMember('sucursal'), 'id pedido': order }),
  setAppValue({ key: NEW_ORDER, value: order }),
  run(AFTER_ORDER),
];

/** The button stays locked until the orders page has taken the place of this one. */
const afterOrder = given(
  AFTER_ORDER,
  deleteDataLocal(
    { updates: dbPath([CART]) },
    {
      errorProcess: leave,
      successProcess: [
        closeLoader(),
        forgetSent,
        forgetPayment,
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
                  { dentro_del_horario: result(), pedido: app(NEW_ORDER) },
                  { transition: 'FadeIn', transitionSpeed: 'Slow' },
                ),
                toast('Recibimos tu pedido', 'long'),
                end,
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

/** Another tab can have signed her out, or somebody else in. What was paid waits for her next order. */
const writeOrder: Steps = [
  when(
    userId,
    '==',
    out(AT_PRESS, 'account'),
    [given(ORDER, uuidV1()), keepSent(out(ORDER)), sendOrder],
    stop('Tu pedido no se hizo: tu sesión se cerró en otra ventana'),
  ),
];

const pay = given(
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

const TRY_AGAIN = 'Inténtelo nuevamente';
const EARLIER_ARRIVED =
  'Tu pedido anterior sí llegó a la tienda: lo ves en Mis pedidos. Si confirmas otra vez, este se hace aparte';
export const NO_PRODUCTS = 'Debes de tener productos';

/** Without its branch an order cannot be written: nobody pays for it. */
const readBranch = as(
  'branch',
  getDataDB(
    { pathOnDb: dbPath(['Tiendas', ofMember('sucursal')]) },
    {
      onNoData: stop('Sucursal no encontrada'),
      errorProcess: stop(TRY_AGAIN),
      successProcess: [
        findSent({
          cart: out('cart'),
          total: confirmed('Total'),
          member: ofMember,
          arrived: orderArrived,
          missing: pay,
          otherArrived: stop(EARLIER_ARRIVED),
          failed: stop(TRY_AGAIN),
        }),
      ],
    },
  ),
);

const CHANGED = 'Tu carrito cambió. Revisa el nuevo total.';

/** The cart can have changed since the page got its sums. */
const compareSum = runScript(
  `
const sum = Object.values(args.cart).reduce((total, line) => total + Number(line.Total), 0);
const isSame = Math.abs(sum - args.subtotal) < 0.005;
corvane.fn.callCallback(isSame ? 'same' : 'changed');`,
  { cart: out('cart'), subtotal: confirmed('Subtotal') },
  {
    same: [readBranch],
    changed: [...stop(CHANGED), run(SUM_UP)],
  },
);

export const CHECKED = 'func_uFx6YhkRAnufQ9YiKp18jf';

const askForAddress = confirmationAlert(
  { title: 'Debes agregar una dirección', acceptText: 'Agregar', cancelText: 'Ahora no' },
  { onAccept: chooseAddress },
);

/** The charge is also missing when the network failed: it is asked for anew, and shown first. */
const askForCharge = call(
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

const withoutCharge: Steps = [
  ifEmpty(custom('latitude'), [...leave, askForAddress], [askForCharge]),
];

const readCart = as(
  'cart',
  getDataLocal(
    { pathOnLS: dbPath([CART]) },
    {
      // another tab may have ordered it
      onNoData: [...stop('Carrito vacio'), run(SUM_UP)],
      errorProcess: stop(result()),
      successProcess: [compareSum],
    },
  ),
);

/** Nobody orders at a price, or from a stock, of before. */
const afterTotal = ifEmpty(confirmed('Envio'), withoutCharge, [
  call(
    processes.validateCart,
    {},
    {
      onIgual: [openLoader(), readCart],
      onCambio: [...leave, sendAlert({ title: CHANGED, subtitle: result() }), run(SUM_UP)],
      onError: stop(TRY_AGAIN),
    },
  ),
]);

/** The loader covers the page until the order has come to its end. */
const start = given(
  recordId('start of an order'),
  ifEmpty(confirmed('Total'), stop(NO_PRODUCTS), [run(CHECKED)]),
);

export const confirmOrder: Steps = [
  keepValues,
  startAlone(
    { name: UNDER_WAY },
    {
      onAlone: [openLoader(), start],
      onTaken: [
        sendAlert({
          title: 'Ya estamos enviando tu pedido',
          subtitle:
            'Lo confirmaste en otra ventana: en un momento lo verás en Mis pedidos. Si no llega, ciérrala y confirma aquí.',
        }),
      ],
    },
  ),
];

export const handlers: Steps = [afterOrder, given(CHECKED, afterTotal)];

// ---------- the store hears of the order

export const bodies: Bodies = {
  folio: [
    randomNumber(
      { min: '100', max: '999' },
      {
        success: [concat({ value1: now, value2: result() }), answer('onFolio', last())],
        onError: [answer('onFolio', now)],
      },
    ),
  ],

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
