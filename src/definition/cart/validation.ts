import { buildSettings } from '@/shell/buildSettings';

import { forEach, getDataDB, getDataLocal, sendAlert, setDataLocal } from '../builtInFunctions';
import {
  appValue,
  as,
  call,
  compute,
  dbPath,
  input,
  now,
  object,
  out,
  put,
  result,
  returnValue,
  runCallback,
  template,
  withId,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { getObjects } from '../services/algolia';
import { closeLoader, ifEmpty, inOrder, openLoaderUntilEvent, set, TRY_AGAIN } from '../steps';

import type { Line } from './line';
import { CART } from './quantity';
import { bringUpToDate, listPieces } from './validation.script';

const line = (member: keyof Line) => out('line', `item.${member}`);

const PIECES = 'precios por pieza';
/** Input of `validateCart` for a check without a loader, so that the page stays usable. */
const QUIETLY = 'en silencio';
const unlessQuiet = (step: Step) => ifEmpty(input(QUIETLY), [step]);
const closeOwnLoader = withId(recordId('end of the check of the cart'), unlessQuiet(closeLoader()));
const end = (name: 'onIgual' | 'onCambio' | 'onError', notice?: Value): Steps => [
  closeOwnLoader,
  runCallback(name, notice),
];
const failed = end('onError', TRY_AGAIN);

export const bodies: Bodies = {
  validateCart: [
    unlessQuiet(openLoaderUntilEvent()),
    ...inOrder([hasLines, readProducts, readPiecePrices, readAgain], [checkLines()]),
  ],
};

/** Reads the cart. An empty cart ends the check. */
function readCart(then: Steps) {
  return getDataLocal(
    { pathOnLS: dbPath([CART]), isRealTime: false },
    { onNoData: end('onIgual'), errorProcess: failed, successProcess: then },
  );
}

function hasLines(then: Steps): Steps {
  return [as('cart', readCart(then))];
}

function readProducts(then: Steps): Steps {
  return [
    as(
      'line',
      forEach(
        { collection: result(), sync: 'async' },
        {
          onIteration: [readProduct()],
          onDone: then,
          onError: failed,
          onNonIterableCollection: failed,
        },
      ),
    ),
  ];
}

/**
 * Returns the line's key with its product, or only the key if the store no longer has the product.
 * Returns nothing on errors.
 */
function readProduct() {
  return getDataDB(
    { pathOnDb: dbPath(['Productos', line('Codigo')]) },
    {
      successProcess: [returnValue(object({ key: out('line', 'key'), product: result() }))],
      onNoData: [returnValue(object({ key: out('line', 'key') }))],
      errorProcess: [returnValue()],
    },
  );
}

/**
 * Reads the missing prices per piece in one request. If it fails, the lines that need these prices
 * become `unpriced`.
 */
function readPiecePrices(then: Steps): Steps {
  return [set(PIECES, compute(askForPieces())), ...then];
}

function askForPieces() {
  return as(
    'asked',
    runCode(
      listPieces,
      {
        cart: out('cart'),
        found: out('line'),
        columns: appValue('selectores'),
        indexName: buildSettings.productIndex,
      },
      { none: [returnValue()], some: [askIndex()] },
    ),
  );
}

function askIndex() {
  return getObjects(
    { requests: out('asked') },
    {
      success: [returnValue(object({ requests: out('asked'), results: result('results') }))],
      error: [returnValue()],
    },
  );
}

/** Reads the cart again, because the shopper may have changed it in the meantime. */
function readAgain(then: Steps): Steps {
  return [readCart(then)];
}

function checkLines() {
  return as(
    'check',
    runCode(
      bringUpToDate,
      {
        cart: result(),
        found: out('line'),
        pieces: input(PIECES),
        columns: appValue('selectores'),
        now,
      },
      { changed: [writeCart()], same: end('onIgual'), unpriced: tellUnpriced(), unknown: failed },
    ),
  );
}

/** Writes all lines at once, because open pages recalculate their totals after each write. */
function writeCart() {
  return setDataLocal(
    { updates: put(CART, result('checked')) },
    { successProcess: end('onCambio', out('check', 'notice')), errorProcess: failed },
  );
}

/** Names products without a known price, so that the shopper can remove them and order the rest. */
function tellUnpriced() {
  return end(
    'onError',
    template(
      'No pudimos confirmar el precio: ${names}. Inténtalo de nuevo, o sácalo del carrito.',
      { names: result('unpriced') },
    ),
  );
}

const CHECK = 'cart check';
const tellNotice = ifEmpty(out(CHECK), undefined, [
  sendAlert({ title: 'Tu carrito cambió', subtitle: out(CHECK) }),
]);

/** Updates prices and stock in the cart in the background, while the shopper looks at it. */
export const refreshCart = as(
  CHECK,
  call(processes.validateCart, { [QUIETLY]: true }, { onCambio: [tellNotice] }),
);

/** Updates prices and stock in the cart, and then runs `then`, even if the check has failed. */
export const checkCart = (then: Steps) =>
  as(
    CHECK,
    call(
      processes.validateCart,
      {},
      { onIgual: then, onCambio: [...then, tellNotice], onError: then },
    ),
  );
