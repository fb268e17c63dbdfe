import { as, call, custom, dbPath, given, out, result, run, type Steps } from '../author';
import { CART } from '../cart/quantity';
import { TO_CENTS } from '../cart/subtotal';
import { recordId } from '../ids';
import { confirmationAlert, getDataDB, getDataLocal, sendAlert } from '../kinds';
import { processes } from '../processes';
import { ifEmpty, openLoader, runScript, TRY_AGAIN } from '../steps';

import { SUM_UP } from './confirmation';
import { beginOrder, confirmed, keepValues, leave, ofMember, stop } from './confirmedOrder';
import { findSent } from './rememberedOrder';
import { orderArrived, payAndSend } from './sendOrder';
import { chooseAddress } from './shownMember';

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
          missing: payAndSend,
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
  `${TO_CENTS}
const sum = Object.values(args.cart).reduce((total, line) => total + Number(line.Total), 0);
const isSame = toCents(sum) === toCents(args.subtotal);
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

/** A slow line may still bring what the sums need. */
const withoutTotal = getDataLocal(
  { pathOnLS: dbPath([CART]) },
  {
    onNoData: stop(NO_PRODUCTS),
    errorProcess: stop(NO_PRODUCTS),
    successProcess: [
      ...stop('Aún calculamos tu total. Revísalo y confirma tu pedido.'),
      run(SUM_UP),
    ],
  },
);

const start = given(
  recordId('start of an order'),
  ifEmpty(confirmed('Total'), [withoutTotal], [run(CHECKED)]),
);

export const confirmOrder: Steps = [keepValues, beginOrder(start)];

export const handlers: Steps = [given(CHECKED, afterTotal)];
