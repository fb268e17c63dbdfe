import {
  app,
  as,
  call,
  compute,
  dbPath,
  event,
  give,
  given,
  input,
  last,
  object,
  out,
  result,
  type Steps,
  type Value,
  type Values,
} from '../author';
import { controls } from '../controlIds';
import { recordId } from '../ids';
import { getDataLocal } from '../kinds';
import { processes } from '../processes';
import { closeLoader, hide, ifEmpty, modify, runScript, set, show, when } from '../steps';
import { money } from '../texts';

import {
  branchPiecePrice,
  CART,
  countsPieces,
  firstWeight,
  halfKilo,
  lineKey,
  pieceTab,
  pieceView,
  QUANTITY_OF,
  showGrams,
  showTotal,
  soldByWeight,
  weightView,
} from './quantity';

const { product } = controls;

const LINE = 'func_jVXWKuSfxoBAjVz8x2UWtJ';
const line = (member: string) => out(LINE, member);

const SHOWN = 'linea mostrada';
const TYPED = 'comentario escrito';
/** The field is that of all products; what is typed lives with the page. */
export const keepComment = set(TYPED, event());

const CHOICE = recordId('line chosen before');
const choice = (member: string) => out(CHOICE, member);
/**
 * What the shopper had chosen before a look at another page, as a line of the cart has it; nothing
 * for a page that was left as it opened, nor after a change of the branch, which has other prices.
 * It stands before all that the load resets.
 */
export const keepChoice = given(
  CHOICE,
  runScript(
    `
const { shown, branch, quantity, pieces, comment, unit } = args;
const isTyped = typeof comment === 'string';
const byPiece = (value) => unit === 'KG' && value === 'ok';
const isSame = !shown || branch !== shown.branch || String(quantity) === String(shown.quantity)
  && byPiece(pieces) === byPiece(shown.pieces) && !isTyped;
return isSame || !quantity ? {} : {
  Cantidad: quantity, CantidadGRPZ: quantity, Unidad: args.chosenUnit,
  Comentarios: isTyped ? comment : shown.comment,
};`,
    {
      shown: input(SHOWN),
      branch: app('sucursal'),
      quantity: input('Cantidad'),
      chosenUnit: input('Unidad'),
      pieces: input('GuardoPZ'),
      comment: input(TYPED),
      unit: input('Data', 'UNIDAD'),
    },
  ),
);

const keepShown = (shown: Values) => set(SHOWN, object({ ...shown, branch: app('sucursal') }));

const newLine: Steps = [
  keepShown({ quantity: compute(soldByWeight([give('500')], [give('1')])) }),
  modify(product.pieces, 'text', '1'),
  ...halfKilo,
  closeLoader(),
  soldByWeight(firstWeight, [
    set('Cantidad', '1'),
    set('Total', input('PRECIO_PIEZA')),
    given(
      'func_xoVspj1vXosvwWP1sj5iCZ',
      call(
        processes.toMoney,
        { Cantidad: input('PRECIO_PIEZA') },
        {
          onMoneda: [
            given('func_2J6QDSJBWjtvaSGoLMME57', modify(product.linePrice, 'text', result())),
            given('func_mUWhgf2s9Xt3Jwm6PN5Pmm', modify(product.piecePrice, 'text', result())),
          ],
        },
      ),
    ),
  ]),
];

const WANTED = 'wanted before';
const wanted = (member: string) => out(WANTED, member);

const showWanted: Steps = [
  set('Cantidad', wanted('quantity')),
  set('Total', wanted('total')),
  modify(product.pieces, 'text', wanted('quantity')),
  ifEmpty(wanted('comment'), undefined, [modify(product.comment, 'value', wanted('comment'))]),
  showTotal(wanted('total')),
  soldByWeight(
    [
      showGrams(wanted('quantity')),
      when(wanted('isWeighed'), '==', false, [
        ...countsPieces,
        ...pieceView,
        show(product.unitTabs),
        ...pieceTab,
        ...branchPiecePrice,
      ]),
    ],
    [modify(product.piecePrice, 'text', money(input('PRECIO_PIEZA')))],
  ),
  closeLoader(),
];

/**
 * A line has the price and the stock of its day, and the product may be sold another way by now:
 * grams are no packs.
 */
const showAtPricesOfNow = (before: Value, shown: Steps) =>
  as(
    WANTED,
    runScript(
      `${QUANTITY_OF}
const { line, unit, kiloPrice, piecePrice } = args;
const quantity = Math.min(quantityOf(line), args.stock);
const isWeighed = line.Unidad === 'KG';
const price = isWeighed ? (unit === 'KG' ? kiloPrice / 1000 : 0) : piecePrice;
const total = quantity * price;
const comment = line.Comentarios;
corvane.fn.callCallback(total > 0 ? 'sold' : 'notSold', { quantity, total, isWeighed, comment });`,
      {
        line: before,
        unit: input('Data', 'UNIDAD'),
        kiloPrice: input('PRECIO_KG'),
        piecePrice: input('PRECIO_PIEZA'),
        stock: input('Stock'),
      },
      { sold: [...shown, ...showWanted], notSold: newLine },
    ),
  );

const lineInCart = showAtPricesOfNow(out(LINE), [
  keepShown({
    quantity: wanted('quantity'),
    pieces: line('GuardoPZ'),
    comment: line('Comentarios'),
  }),
]);

const unlessChosen = (steps: Steps) =>
  ifEmpty(choice('CantidadGRPZ'), steps, [showAtPricesOfNow(out(CHOICE), [])]);

/** Reads the stock, so it ends the lists that find it out. */
const showQuantity = given(
  LINE,
  getDataLocal(
    { pathOnLS: dbPath([CART, lineKey]), isRealTime: true },
    {
      onNoData: [hide(product.inCart), unlessChosen(newLine)],
      successProcess: [show(product.inCart), unlessChosen([lineInCart])],
      errorProcess: [closeLoader()],
    },
  ),
);

/** Price, stock and quantity of the product that the page shows: the end of its load. */
export const openQuantity: Steps = [
  as(
    'price',
    call(
      processes.offerPrice,
      { Producto: input('Data') },
      {
        onEmpty: [hide(product.offerPanel)],
        onPrice: [
          show(product.offerPanel),
          call(
            processes.ribbon,
            { producto: input('Data') },
            { onRibbon: [modify(product.ribbon, 'src', result())] },
          ),
        ],
        onUnico: [
          soldByWeight(
            [
              set('PRECIO_KG', out('price')),
              modify(product.kiloPrice, 'text', money(out('price'))),
              // 1.005 kg are a little less than 1005 g in binary
              runScript('return Math.round(parseFloat(args.stock) * 1000) || 0;', {
                stock: input('Data', app('selectores', 'EXISTENCIA')),
              }),
              set('Stock', last()),
              ...weightView,
              showQuantity,
            ],
            [
              set('PRECIO_PIEZA', out('price')),
              // the index knows parts of a piece
              runScript('return Math.floor(parseFloat(args.stock)) || 0;', {
                stock: input('Data', app('selectores', 'EXISTENCIA')),
              }),
              set('Stock', last()),
              ...pieceView,
              hide(product.unitTabs),
              showQuantity,
            ],
          ),
        ],
      },
    ),
  ),
];
