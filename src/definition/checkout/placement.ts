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
  getDataDB,
  getDataLocal,
  randomNumber,
  sendAlert,
  setAppValue,
  setDataDB,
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
  when,
} from '../steps';

import { SUM_UP } from './confirmation';
import { orderRecord } from './orderRecord';
import { findSent, forgetSent, keepSent } from './rememberedOrder';
import { forgetPayment } from './rememberedPayment';
import { chooseAddress, shownMember, type ShownKey } from './shownMember';

/** Set while an order is under way: a second press of the button does nothing. */
const UNDER_WAY = 'pedido en curso';
const setUnderWay = (value: boolean) => setAppValue({ key: UNDER_WAY, value });

const leave: Steps = [setUnderWay(false), closeLoader()];
const stop = (subtitle: Value): Steps => [...leave, sendAlert({ subtitle })];

/** Keeps the failure for the store's staff and tells the shopper. */
const report = (code: string, message: Parameters<typeof sendAlert>[0], payload?: Value) => {
  const tell = [...leave, sendAlert(message), analyticsLogEvent({ eventName: code, payload })];
  return call(
    processes.reportError,
    { Error: code, Error_input: result() },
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
const keepValues = as(
  'confirmed',
  buildRecord({
    ...Object.fromEntries(CONFIRMED.map((name) => [name, input(name)])),
    member: shownMember,
  }),
);
const confirmed = (name: (typeof CONFIRMED)[number]) => out('confirmed', name);
const ofMember = (key: ShownKey) => out('confirmed', `member.${key}`);

const tellStore = (order: Value) =>
  call(processes.notifyStore, { 'Negocio id': ofMember('sucursal'), 'id pedido': order });

/** The button stays locked until the orders page has taken the place of this one. */
const afterOrder = given(
  recordId('order placed'),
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
                  { dentro_del_horario: result() },
                  { transition: 'FadeIn', transitionSpeed: 'Slow' },
                ),
                setUnderWay(false),
                askForNotifications,
              ],
            },
          ),
        ),
      ],
    },
  ),
);

const writeOrder: Steps = [
  given(ORDER, uuidV1()),
  keepSent(out(ORDER)),
  given(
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
        sucessProcess: [tellStore(out(ORDER)), afterOrder],
        errorProcess: [report('Error 601', { title: 'Error ', subtitle: out(WRITE) })],
      },
    ),
    'GUardar pedido',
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
    { onPagoID: writeOrder, onError: [report('Error 600', { title: out(PAYMENT) }, out(PAYMENT))] },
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
          arrived: (order) => [tellStore(order), run(afterOrder)],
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
  { cart: out('cart'), subtotal: input('Subtotal') },
  {
    same: [keepValues, readBranch],
    changed: [...stop(CHANGED), run(SUM_UP)],
  },
);

export const CHECKED = 'func_uFx6YhkRAnufQ9YiKp18jf';

/** The charge is also missing when the network failed: it is asked for anew. */
const withoutCharge: Steps = [
  ifEmpty(
    custom('latitude'),
    [
      ...leave,
      confirmationAlert(
        {
          title: 'Debes agregar una dirección',
          acceptText: 'Agregar',
          cancelText: 'Ahora no',
        },
        { onAccept: chooseAddress },
      ),
    ],
    [...stop('No pudimos calcular el envío a tu dirección'), run(SUM_UP)],
  ),
];

const readCart = as(
  'cart',
  getDataLocal(
    { pathOnLS: dbPath([CART]) },
    {
      onNoData: stop('Carrito vacio'),
      errorProcess: stop(result()),
      successProcess: [compareSum],
    },
  ),
);

/** Nobody orders at a price, or from a stock, of before. */
const afterTotal = ifEmpty(input('Envio'), withoutCharge, [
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

export const confirmOrder: Steps = [
  ifEmpty(app(UNDER_WAY), [
    setUnderWay(true),
    openLoader(),
    ifEmpty(input('Total'), stop(NO_PRODUCTS), [run(CHECKED)]),
  ]),
];

export const handlers: Steps = [given(CHECKED, afterTotal)];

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
