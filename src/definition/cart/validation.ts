import { app, as, call, dbPath, give, given, out, put, result, type Steps } from '../author';
import { recordId } from '../ids';
import { deleteDataLocal, forEach, getDataDB, getDataLocal, setDataLocal } from '../kinds';
import { processes, type Bodies } from '../processes';
import { closeLoader, openLoader, runScript } from '../steps';

import { CART } from './quantity';

/**
 * The line at the branch's price, cut to its stock. Weight is counted in grams, the stock of what
 * is sold by weight in kilograms. A product without a price is not for sale.
 */
const CHECK_LINE = `
const { line, product, columns, price } = args;
const number = (value) => parseFloat(value) || 0;
const soldByWeight = product.UNIDAD === 'KG';
const inGrams = soldByWeight && line.Unidad === 'KG';
const byPiece = soldByWeight && !inGrams;
const piecePrice = number(product[columns.PRECIO_PIEZA]);
if (byPiece && !(piecePrice > 0)) return corvane.fn.callCallback('same');

const unitPrice = byPiece ? piecePrice : number(price);
const stock = Math.round(number(product[columns.EXISTENCIA]) * (soldByWeight ? 1000 : 1));
const ordered = number(inGrams ? line.CantidadGRPZ : line.Cantidad);
const left = unitPrice > 0 ? Math.min(ordered, Math.max(stock, 0)) : 0;

const checked = Object.assign({}, line, {
  Total: inGrams ? left * (unitPrice / 1000) : left * unitPrice,
});
if (left < ordered) {
  checked.Cantidad = !inGrams ? left : left > 999 ? left / 1000 + 'KG' : left + 'GR';
  if (inGrams) checked.CantidadGRPZ = left;
}
const isSame = checked.Total === line.Total && left === ordered;
corvane.fn.callCallback(isSame ? 'same' : 'changed', checked);
`;

const endTurn: Steps = [give()];

const checkLine = runScript(
  CHECK_LINE,
  {
    line: result(),
    product: out('product'),
    columns: app('selectores'),
    price: out('price'),
  },
  {
    same: endTurn,
    changed: [setDataLocal({ updates: put(CART, out('entry', 'key'), result()) }), give()],
  },
);

/** As it is by now: the shopper may have changed or removed it while the product was read. */
const readLine = getDataLocal(
  { pathOnLS: dbPath([CART, out('entry', 'key')]), isRealTime: false },
  { successProcess: [checkLine], onNoData: endTurn, errorProcess: endTurn },
);

const readProduct = getDataDB(
  { pathOnDb: dbPath(['Productos', out('entry', 'item.Codigo')]) },
  {
    onNoData: [deleteDataLocal({ updates: dbPath([CART, out('entry', 'key')]) }), give()],
    errorProcess: endTurn,
    successProcess: [
      as('price', call(processes.offerPrice, { Producto: result() }, { onUnico: [readLine] })),
    ],
  },
);

/** Brings the cart to the branch's prices and stock while the shopper goes on; `then` ends it. */
const checkLines = (then: Steps) =>
  getDataLocal(
    { pathOnLS: dbPath([CART]), isRealTime: false },
    {
      onNoData: then,
      errorProcess: then,
      successProcess: [
        as(
          'entry',
          forEach(
            { collection: result(), sync: 'sync' },
            { onIteration: [as('product', readProduct)] },
          ),
        ),
        ...then,
      ],
    },
  );

/** Under the loader of whoever runs it, which it leaves alone. */
export const checkCart = given(recordId('check of the cart'), checkLines([]));

export const handlers: Steps = [checkCart];

export const bodies: Bodies = { validateCart: [openLoader(), checkLines([closeLoader()])] };
