import {
  answer,
  app,
  as,
  call,
  dbPath,
  give,
  input,
  object,
  out,
  put,
  result,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { READ_NUMBER } from '../catalogue/offers';
import { forEach, getDataDB, getDataLocal, sendAlert, setDataLocal } from '../kinds';
import { processes, type Bodies } from '../processes';
import { closeLoader, ifEmpty, openLoaderUntilEvent, runScript, when } from '../steps';

import { CART, QUANTITY_OF } from './quantity';
import { TO_CENTS } from './subtotal';

/**
 * The cart at the branch's prices, cut to its stock; lines of which nothing is left go. Weight is
 * counted in grams, the stock of what is sold by weight in kilograms. What has no price is not for
 * sale. `cart` is as it is by now: the shopper may have changed it while the products were read.
 */
const CHECK_LINES = `${QUANTITY_OF}${TO_CENTS}${READ_NUMBER}
const { cart, columns } = args;
const found = {};
args.found.forEach((one) => { if (one) found[one.key] = one; });

const check = (line, { product = {}, price }) => {
  const soldByWeight = product.UNIDAD === 'KG';
  const inGrams = soldByWeight && line.Unidad === 'KG';
  const unitPrice = number(soldByWeight && !inGrams ? product[columns.PRECIO_PIEZA] : price);
  const inStock = number(product[columns.EXISTENCIA]) || 0;
  const stock = soldByWeight ? Math.round(inStock * 1000) : Math.floor(inStock);
  const ordered = quantityOf(line);
  const left = Math.min(ordered, stock);
  // what was weighed is sold in packs by now: grams are no packs
  if (line.Unidad === 'KG' && !soldByWeight) return {};
  if (!(left > 0 && unitPrice > 0)) return {};
  const Total = toCents(inGrams ? left * (unitPrice / 1000) : left * unitPrice);
  // less than a cent comes of rounding
  const isRepriced = !(Math.abs(Total - line.Total * (left / ordered)) < 0.0099);
  if (left === ordered) return { now: Object.assign({}, line, { Total }), isRepriced };
  const Cantidad = !inGrams ? left : left > 999 ? left / 1000 + 'KG' : left + 'GR';
  const now = Object.assign({}, line, { Total, Cantidad }, inGrams && { CantidadGRPZ: left });
  return { now, isRepriced, isCut: true };
};

const checked = {}, soldOut = [], fewer = [], repriced = [];
let isComplete = true, isRounded = false;
Object.keys(cart).forEach((key) => {
  const line = cart[key], isUnknown = line.Codigo && !found[key];
  const { now, isRepriced, isCut } = isUnknown ? { now: line } : check(line, found[key] || {});
  if (isUnknown) isComplete = false;
  if (now && Number(now.Total) !== Number(line.Total)) isRounded = true;
  if (now) checked[key] = now;
  else soldOut.push(line.Nombre);
  if (isCut) fewer.push(line.Nombre + ' (' + now.Cantidad + ')');
  if (isRepriced) repriced.push(line.Nombre);
});
const isChanged = isRounded || soldOut.length + fewer.length + repriced.length > 0;
const told = (title, names) => (names.length > 0 ? [title + names.join(', ')] : []);
const others = repriced.length - 3;
const newPrices = others > 1 ? repriced.slice(0, 3).concat('y ' + others + ' productos más') : repriced;
const notice = told('Agotado: ', soldOut)
  .concat(told('Solo quedan: ', fewer), told('Cambió el precio: ', newPrices)).join('\\n');
corvane.fn.callCallback(isChanged ? 'changed' : 'same', { checked, notice, isComplete });`;

/** Of a line whose product could not be read nothing is known, and its turn gives nothing. */
const readProduct = as(
  'product',
  getDataDB(
    { pathOnDb: dbPath(['Productos', out('line', 'item.Codigo')]) },
    {
      successProcess: [
        call(
          processes.offerPrice,
          { Producto: result() },
          {
            onUnico: [
              give(object({ key: out('line', 'key'), product: out('product'), price: result() })),
            ],
          },
        ),
      ],
      onNoData: [give(object({ key: out('line', 'key') }))],
      errorProcess: [give()],
    },
  ),
);

/** For callers whose page stays open to the shopper meanwhile. */
const QUIETLY = 'en silencio';
const unlessQuiet = (step: Step) => ifEmpty(input(QUIETLY), [step]);
const end = (name: 'onIgual' | 'onCambio' | 'onError', notice?: Value): Steps => [
  unlessQuiet(closeLoader()),
  answer(name, notice),
];

const readCart = { pathOnLS: dbPath([CART]), isRealTime: false };

/** One write for all lines: each makes the pages that show the cart ask for their sums anew. */
const checkLines = getDataLocal(readCart, {
  onNoData: end('onIgual'),
  errorProcess: end('onError'),
  successProcess: [
    as(
      'check',
      runScript(
        CHECK_LINES,
        { cart: result(), found: out('line'), columns: app('selectores') },
        {
          changed: [
            setDataLocal(
              { updates: put(CART, result('checked')) },
              {
                successProcess: end('onCambio', out('check', 'notice')),
                errorProcess: end('onError'),
              },
            ),
          ],
          same: [when(result('isComplete'), '==', true, end('onIgual'), end('onError'))],
        },
      ),
    ),
  ],
});

export const bodies: Bodies = {
  validateCart: [
    unlessQuiet(openLoaderUntilEvent()),
    getDataLocal(readCart, {
      onNoData: end('onIgual'),
      errorProcess: end('onError'),
      successProcess: [
        as(
          'line',
          forEach(
            { collection: result(), sync: 'async' },
            {
              onIteration: [readProduct],
              onDone: [checkLines],
              onError: end('onError'),
              onNonIterableCollection: end('onError'),
            },
          ),
        ),
      ],
    }),
  ],
};

const CHECK = 'cart check';
const tellNotice = ifEmpty(out(CHECK), undefined, [
  sendAlert({ title: 'Tu carrito cambió', subtitle: out(CHECK) }),
]);

/** Brings the cart up to date while the shopper looks at it. */
export const refreshCart = as(
  CHECK,
  call(processes.validateCart, { [QUIETLY]: true }, { onCambio: [tellNotice] }),
);

/** Brings the cart up to date before the shopper goes on. */
export const checkCart = (then: Steps) =>
  as(
    CHECK,
    call(
      processes.validateCart,
      {},
      { onIgual: then, onCambio: [...then, tellNotice], onError: then },
    ),
  );
