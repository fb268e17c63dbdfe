import { buildSettings } from '@/shell/buildSettings';

import {
  answer,
  app,
  as,
  call,
  dbPath,
  give,
  input,
  now,
  object,
  out,
  put,
  result,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { forEach, getDataDB, getDataLocal, sendAlert, setDataLocal } from '../kinds';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { algolia } from '../services/algolia';
import { closeLoader, ifEmpty, openLoaderUntilEvent, when } from '../steps';

import type { Line } from './line';
import { CART } from './quantity';
import { bringUpToDate, findPiecePrice } from './validation.script';

const line = (member: keyof Line) => out('line', `item.${member}`);

/** For callers whose page stays open to the shopper meanwhile. */
const QUIETLY = 'en silencio';
const unlessQuiet = (step: Step) => ifEmpty(input(QUIETLY), [step]);
const end = (name: 'onIgual' | 'onCambio' | 'onError', notice?: Value): Steps => [
  unlessQuiet(closeLoader()),
  answer(name, notice),
];

const readCart = { pathOnLS: dbPath([CART]), isRealTime: false };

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
              onIteration: [readProduct()],
              onDone: [checkLines()],
              onError: end('onError'),
              onNonIterableCollection: end('onError'),
            },
          ),
        ),
      ],
    }),
  ],
};

/** Of a line whose product could not be read nothing is known, and its turn gives nothing. */
function readProduct() {
  const key = out('line', 'key');
  const product = out('read');
  const known = give(object({ key, product }));
  return as(
    'read',
    getDataDB(
      { pathOnDb: dbPath(['Productos', line('Codigo')]) },
      {
        successProcess: [
          runCode(
            findPiecePrice,
            { line: out('line', 'item'), product, columns: app('selectores') },
            {
              known: [known],
              inIndex: [
                algolia.getObject(
                  { indexName: buildSettings.productIndex, objectID: line('Codigo') },
                  {
                    success: [give(object({ key, product, inIndex: result('data') }))],
                    // without a place in the index it has no such price, and is not sold by piece
                    error: [when(result('status'), '==', 404, [known], [give()])],
                  },
                ),
              ],
            },
          ),
        ],
        onNoData: [give(object({ key }))],
        errorProcess: [give()],
      },
    ),
  );
}

/** One write for all lines: each makes the pages that show the cart ask for their sums anew. */
function checkLines() {
  return getDataLocal(readCart, {
    onNoData: end('onIgual'),
    errorProcess: end('onError'),
    successProcess: [
      as(
        'check',
        runCode(
          bringUpToDate,
          { cart: result(), found: out('line'), columns: app('selectores'), now },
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
