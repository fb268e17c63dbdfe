import { getDataLocal } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  appValue,
  as,
  call,
  dbPath,
  event,
  input,
  last,
  object,
  out,
  result,
  run,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { processes } from '../processes';
import { runCode } from '../scripts';
import { closeLoader, hide, ifEmpty, modify, set, show, when } from '../steps';
import { money, withMoney } from '../texts';

import type { Line } from './line';
import { atPricesOfNow } from './openQuantity.script';
import {
  branchPiecePrice,
  CART,
  firstWeight,
  halfKilo,
  ifSoldByWeight,
  lineKey,
  pieceTab,
  pieceView,
  showGrams,
  showTotal,
  unitIsPiece,
  weightView,
} from './quantity';
import { stockOf } from './quantity.script';

const { product } = controls;

const LINE = 'func_jVXWKuSfxoBAjVz8x2UWtJ';

const CHOSEN_AT = 'elegido en';
const COMMENT = 'comentario escrito';
/**
 * Saves the branch for which the shopper has chosen a quantity. After a change of branch, the
 * choice no longer counts.
 */
export const noteChoice = set(CHOSEN_AT, appValue('sucursal'));
const ifChosen = (yes: Steps, no: Steps) =>
  when(input(CHOSEN_AT), '==', appValue('sucursal'), yes, no);
/** Saves the comment as a page value, because all products share the same input field. */
export const keepComment: Steps = [noteChoice, set(COMMENT, event())];

/** Resets the unit, which may be left from an earlier choice or from a line that was removed. */
const resetUnit: Steps = [
  withId('func_fKtTjManS5nc8pV9eqR9uT', set('Unidad', input('Data', 'UNIDAD'))),
  set('GuardoPZ'),
  ifSoldByWeight(weightView, []),
];

/** Shows the default quantity: half a kilo or one piece. */
const showDefault: Steps = [
  ...resetUnit,
  ifChosen([modify(product.comment, 'value', input(COMMENT))], [set(COMMENT)]),
  modify(product.pieces, 'text', '1'),
  ...halfKilo,
  closeLoader(),
  ifSoldByWeight(firstWeight, [
    set('Cantidad', '1'),
    set('Total', input('PRECIO_PIEZA')),
    withId(
      'func_xoVspj1vXosvwWP1sj5iCZ',
      withMoney(input('PRECIO_PIEZA'), [
        withId('func_2J6QDSJBWjtvaSGoLMME57', modify(product.linePrice, 'text', result())),
        withId('func_mUWhgf2s9Xt3Jwm6PN5Pmm', modify(product.piecePrice, 'text', result())),
      ]),
    ),
  ]),
];

const LINE_NOW = 'wanted before';
/** Reads a value of the cart line, after `atPricesOfNow` has updated it to the current prices. */
const lineNow = (member: string) => out(LINE_NOW, member);

/** Shows the product's price and quantity. Runs last, because it closes the loader. */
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
          runCode(stockOf, { product: input('Data'), columns: appValue('selectores') }),
          set('Stock', last()),
          ifSoldByWeight(
            [
              set('PRECIO_KG', out('price')),
              modify(product.kiloPrice, 'text', money(out('price'))),
              ...weightView,
              showQuantity(),
            ],
            [set('PRECIO_PIEZA', out('price')), ...pieceView, hide(product.unitTabs), run(LINE)],
          ),
        ],
      },
    ),
  ),
];

/** Shows the quantity in the cart, or a default. Call it after setting the page value `Stock`. */
function showQuantity() {
  // if the product is in the cart, the button replaces its quantity and says so ("Actualizar")
  const isInCart = [show(product.inCart), modify(product.add, 'text', 'Actualizar')];
  const isNotInCart = [hide(product.inCart), modify(product.add, 'text', 'Agregar')];
  return withId(
    LINE,
    getDataLocal(
      { pathOnLS: dbPath([CART, lineKey]), isRealTime: true },
      {
        onNoData: [...isNotInCart, unlessChosen(showDefault)],
        successProcess: [...isInCart, unlessChosen([...resetUnit, showAtPricesOfNow(out(LINE))])],
        errorProcess: [closeLoader()],
      },
    ),
  );
}

function unlessChosen(steps: Steps) {
  return ifChosen([showAtPricesOfNow(chosen())], steps);
}

function showAtPricesOfNow(line: Value) {
  return as(
    LINE_NOW,
    runCode(
      atPricesOfNow,
      {
        line,
        unit: input('Data', 'UNIDAD'),
        kiloPrice: input('PRECIO_KG'),
        piecePrice: input('PRECIO_PIEZA'),
        stock: input('Stock'),
      },
      { sold: showLineNow(), notSold: showDefault },
    ),
  );
}

function showLineNow(): Steps {
  return [
    set('Cantidad', lineNow('quantity')),
    set('Total', lineNow('total')),
    modify(product.pieces, 'text', lineNow('quantity')),
    set(COMMENT, lineNow('comment')),
    ifEmpty(lineNow('comment'), undefined, [modify(product.comment, 'value', lineNow('comment'))]),
    showTotal(lineNow('total')),
    ifSoldByWeight(
      [
        showGrams(lineNow('quantity')),
        when(lineNow('isWeighed'), '==', false, [
          ...unitIsPiece,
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
}

/** Returns the shopper's choice in the form of a cart line. */
function chosen() {
  return object<Line>({
    Cantidad: input('Cantidad'),
    CantidadGRPZ: input('Cantidad'),
    Unidad: input('Unidad'),
    Comentarios: input(COMMENT),
  });
}
