import { getDataLocal, setDataLocal } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  call,
  dbPath,
  input,
  now,
  object,
  result,
  update,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { callHide, callShow, hide, modify, runScript, set, toast, when } from '../steps';
import { money } from '../texts';

import { inputProduct } from './branchColumns';
import { writeOffer } from './productCard';
import { refreshProduct } from './refreshProduct';

const { home } = controls;

/** Where the device stores the last viewed product. */
const PLACE = ['Producto Reciente', '0'] as const;

const remember = (record: Value, checked: Value) =>
  setDataLocal({ updates: update([PLACE], { Producto: record, Visto: checked }) });

// ---------- on the product's page

/** Page value: the time at which the database last confirmed the product's price. */
const CHECKED = 'precio confirmado';
export const notePriceCheck = set(CHECKED, now);
export const rememberProduct: Steps = [remember(input('Data'), input(CHECKED))];

// ---------- the card on the home page

const product = inputProduct('Producto');

const hideCard = withId('func_GGpxqVhwJN4aVc1bvAWkL', callHide(home.lastViewed));

const plainPrice: Steps = [
  modify(home.lastViewedPrice, 'style.textDecoration', ''),
  hide(home.lastViewedOffer),
];

const showCard: Steps = [
  modify(home.lastViewedPicture, 'src', product.at('URLS512')),
  modify(home.lastViewedName, 'text', product.at('DESCRIPCION')),
  // shows the card before its prices have loaded, so that the page does not move later
  withId('func_7pTXJUSvN1H6nfstnsrAmi', callShow(home.lastViewed)),
  when(
    product.inBranch('EXISTENCIA'),
    '>',
    '0',
    [
      when(product.inBranch('PRECIO'), '>', '0', showPrices(), [
        withId('8rRXJQP4EXuiZ7sc94cLj1', callHide(home.lastViewed)),
      ]),
    ],
    [modify(home.lastViewedPrice, 'text', 'SIN STOCK'), ...plainPrice],
  ),
];

function showPrices(): Steps {
  return [
    modify(home.lastViewedPrice, 'text', money(product.inBranch('PRECIO'))),
    call(
      processes.offerPrice,
      { Producto: product.record },
      {
        onEmpty: plainPrice,
        onPrice: [
          writeOffer(product, home.lastViewedOffer),
          withId('func_v7Pxmc6hBn7XG7vbaAZjSU', callShow(home.lastViewedOffer)),
          decoratePrice(),
        ],
      },
    ),
    withId('func_pJb8GGcHStWoec215pfg9T', callShow(home.lastViewed)),
  ];
}

function decoratePrice() {
  return withId(
    'tzXmVtDSw1egZz1gpXHt4b',
    call(
      processes.priceDecoration,
      { producto: object({ Data: input('Producto') }) },
      {
        onDone: [
          withId(
            'func_t5ZgJdD6JcAdRe9eVY6mtD',
            modify(home.lastViewedPrice, 'style.textDecoration', result()),
          ),
        ],
      },
    ),
  );
}

const MAX_AGE = 900;

/** Shows the last viewed product on the home page, with the prices of the chosen branch. */
export const showLastViewed: Steps = [
  withId(
    'func_sDXPw1aGjwRKUdJXNi82xq',
    getDataLocal(
      { pathOnLS: dbPath(PLACE), isRealTime: false },
      {
        onNoData: [hideCard],
        errorProcess: [hideCard],
        successProcess: [set('Producto', result('Producto')), ...showCard, updatePrices()],
      },
    ),
  ),
];

/**
 * Updates the prices if they were last checked more than `MAX_AGE` seconds ago. Newer prices stay,
 * because a cached response could be older than them.
 */
function updatePrices() {
  return runScript(
    `if (!(Math.abs(args.now - args.seen) < ${MAX_AGE * 1000})) corvane.fn.callCallback('old');`,
    { now, seen: result('Visto') },
    {
      old: [
        refreshProduct({ page: pages.home, value: 'Producto', maxAge: String(MAX_AGE) }, [
          remember(result(), now),
          ...showCard,
        ]),
      ],
    },
  );
}

/** Opens the last viewed product with its saved data. The product page then updates the price. */
export const openLastViewed: Steps = [
  when(
    product.inBranch('EXISTENCIA'),
    '>',
    '0',
    [
      call(processes.openProduct, {
        objectID: product.at('CODIGO'),
        productos: product.record,
      }),
    ],
    [toast('Sin stock', 'long')],
  ),
];
