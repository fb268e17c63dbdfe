import { buildSettings } from '@/shell/buildSettings';

import {
  answer,
  app,
  as,
  call,
  compute,
  dbPath,
  give,
  given,
  input,
  now,
  object,
  out,
  put,
  result,
  template,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { recordId } from '../ids';
import { forEach, getDataDB, getDataLocal, sendAlert, setDataLocal } from '../kinds';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { getObjects } from '../services/algolia';
import { closeLoader, ifEmpty, openLoaderUntilEvent, set, TRY_AGAIN } from '../steps';

import type { Line } from './line';
import { CART } from './quantity';
import { bringUpToDate, listPieces } from './validation.script';

const line = (member: keyof Line) => out('line', `item.${member}`);

const PIECES = 'precios por pieza';
/** For callers whose page stays open to the shopper meanwhile. */
const QUIETLY = 'en silencio';
const unlessQuiet = (step: Step) => ifEmpty(input(QUIETLY), [step]);
const uncover = given(recordId('end of the check of the cart'), unlessQuiet(closeLoader()));
const end = (name: 'onIgual' | 'onCambio' | 'onError', notice?: Value): Steps => [
  uncover,
  answer(name, notice),
];
const failed = end('onError', TRY_AGAIN);

const readCart = { pathOnLS: dbPath([CART]), isRealTime: false };

export const bodies: Bodies = {
  validateCart: [
    unlessQuiet(openLoaderUntilEvent()),
    as(
      'cart',
      getDataLocal(readCart, {
        onNoData: end('onIgual'),
        errorProcess: failed,
        successProcess: [
          as(
            'line',
            forEach(
              { collection: result(), sync: 'async' },
              {
                onIteration: [readProduct()],
                onDone: [readPiecePrices(), checkLines()],
                onError: failed,
                onNonIterableCollection: failed,
              },
            ),
          ),
        ],
      }),
    ),
  ],
};

/** Of a line whose product could not be read nothing is known, and its turn gives nothing. */
function readProduct() {
  return getDataDB(
    { pathOnDb: dbPath(['Productos', line('Codigo')]) },
    {
      successProcess: [give(object({ key: out('line', 'key'), product: result() }))],
      onNoData: [give(object({ key: out('line', 'key') }))],
      errorProcess: [give()],
    },
  );
}

/** One request for all lines; without an answer those that need it are not known. */
function readPiecePrices() {
  return set(
    PIECES,
    compute(
      as(
        'asked',
        runCode(
          listPieces,
          {
            cart: out('cart'),
            found: out('line'),
            columns: app('selectores'),
            indexName: buildSettings.productIndex,
          },
          {
            none: [give()],
            some: [
              getObjects(
                { requests: out('asked') },
                {
                  success: [give(object({ requests: out('asked'), results: result('results') }))],
                  error: [give()],
                },
              ),
            ],
          },
        ),
      ),
    ),
  );
}

/** One write for all lines: each makes the pages that show the cart ask for their sums anew. */
function checkLines() {
  return getDataLocal(readCart, {
    onNoData: end('onIgual'),
    errorProcess: failed,
    successProcess: [
      as(
        'check',
        runCode(
          bringUpToDate,
          {
            cart: result(),
            found: out('line'),
            pieces: input(PIECES),
            columns: app('selectores'),
            now,
          },
          {
            changed: [
              setDataLocal(
                { updates: put(CART, result('checked')) },
                {
                  successProcess: end('onCambio', out('check', 'notice')),
                  errorProcess: failed,
                },
              ),
            ],
            same: end('onIgual'),
            // she may take them out of the cart and order the rest
            unpriced: end(
              'onError',
              template(
                'No pudimos confirmar el precio: ${names}. Inténtalo de nuevo, o sácalo del carrito.',
                { names: result('unpriced') },
              ),
            ),
            unknown: failed,
          },
        ),
      ),
    ],
  });
}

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
