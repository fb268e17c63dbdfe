import {
  answer,
  app,
  as,
  call,
  colour,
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
  run,
  template,
  type Steps,
  type Value,
  type Values,
} from '../author';
import { controls } from '../controlIds';
import { money } from '../handlers/values';
import { recordId } from '../ids';
import { arithmetic, getDataLocal } from '../kinds';
import { processes, type Bodies } from '../processes';
import { closeLoader, hide, ifEmpty, modify, runScript, set, show, when } from '../steps';

const { product } = controls;

export const CART = 'CARRITO';
/** Of the line of the product that the page shows. */
export const lineKey = template('${product}WEKO', { product: input('ProductoID') });

const soldByWeight = (yes: Steps, no: Steps) => when(input('Data', 'UNIDAD'), '==', 'KG', yes, no);

// ---------- what the page shows

const weightView: Steps = [
  show(product.weightBox),
  given('func_anH9V2kizsAQq4fQ7ezEA4', hide(product.pieceBox)),
  given(
    'func_p91yc6kfDtbPSRoogBmti6',
    modify(product.byWeight, 'style.background', colour('palette:primary:500')),
  ),
  given(
    'func_s7RPoeCtzTFKFdocKCwsWJ',
    modify(product.byPiece, 'style.background', colour('palette:secondary:100')),
  ),
];
const pieceView: Steps = [
  given('func_6e9QJDkNN8FY8A79xJnFnT', hide(product.weightBox)),
  given('func_uAGUTjXozyiQtJU6RV4sNf', show(product.pieceBox)),
];
const pieceTab: Steps = [
  given(
    'func_rBT3NYcLFjDM9k8PNcDXAH',
    modify(product.byPiece, 'style.background', colour('palette:primary:500')),
  ),
  given(
    'func_ekrp6kNqWwSiv6zFTw8WDz',
    modify(product.byWeight, 'style.background', colour('palette:secondary:100')),
  ),
];

const halfKilo: Steps = [
  given('func_6vhhQoqngdiUnHfh38PToR', modify(product.weight, 'value', '500')),
  given('func_uxZ2L1wKc7VNvyKvEgpkA8', modify(product.unit, 'value', 'GR')),
];

const showGrams = (grams: Value) =>
  when(
    grams,
    '>',
    '999',
    [
      arithmetic({ a: grams, b: 1000, operator: '/' }),
      modify(product.weight, 'value', last()),
      modify(product.unit, 'value', 'KG'),
    ],
    [modify(product.weight, 'value', grams), modify(product.unit, 'value', 'GR')],
  );

const showTotal = (total: Value) => modify(product.linePrice, 'text', money(total));

// ---------- buying by weight

const addGrams = (cantidad: Value, cantidadSuma: string) =>
  call(
    processes.quantityPrice,
    { cantidad, cantidadSuma, precio: input('PRECIO_KG'), stock: input('Stock') },
    { onCantidad: [set('Cantidad', result())], onPrecio: [set('Total', result())] },
  );

export const moreWeight: Steps = [addGrams(input('Cantidad'), '100')];
export const lessWeight: Steps = [addGrams(input('Cantidad'), '-100')];

/** With less than 500 g in stock nothing takes the place of pieces and their price. */
const firstWeight: Steps = [
  set('Cantidad', ''),
  set('Total', ''),
  modify(product.linePrice, 'text', ''),
  addGrams('500', '0'),
];

export const buyByWeight: Steps = [
  given('func_8z9WDmpbG7KehQ2ffM3RTr', set('Unidad', 'KG')),
  given('func_dbbuRyFCfhfzJinXDMZg4N', set('GuardoPZ', 'no')),
  ...weightView,
  ...halfKilo,
  ...firstWeight,
];

// ---------- buying by piece

const countsPieces: Steps = [
  given('func_njNof8H8nGnFGfZGmr9LjY', set('Unidad', 'PZ')),
  given('func_fKtUUvXLTU6WWPvXRuJfmG', set('GuardoPZ', 'ok')),
];
const branchPiecePrice: Steps = [
  run('func_opgVeZACmW2LjaKzvoQnHt'),
  modify(product.piecePrice, 'text', money(input('PRECIO_PIEZA'))),
];

const showPieces = (pieces: Value, total: Value) =>
  call(
    processes.toMoney,
    { Cantidad: total },
    {
      onMoneda: [
        modify(product.linePrice, 'text', result()),
        modify(product.pieces, 'text', pieces),
      ],
    },
  );

export const morePieces: Steps = [
  given(
    'func_dkkpsdi1isNRiAxNuwamjU',
    arithmetic({ a: input('Cantidad'), b: 1, operator: '+' }),
    'NEW-CANTIDAD',
  ),
  given(
    'func_fd9iCSZTUiB4AubAygVEf1',
    arithmetic({ a: out('func_dkkpsdi1isNRiAxNuwamjU'), b: input('PRECIO_PIEZA'), operator: '*' }),
  ),
  given(
    'func_bV5bqdMuDpfMPPQsdTUpuB',
    when(out('func_dkkpsdi1isNRiAxNuwamjU'), '<=', input('Stock'), [
      set('Cantidad', out('func_dkkpsdi1isNRiAxNuwamjU')),
      set('Total', out('func_fd9iCSZTUiB4AubAygVEf1')),
      given(
        'func_wYsMkTGjCazQPWxRgk7rq9',
        call(
          processes.toMoney,
          { Cantidad: input('Total') },
          {
            onMoneda: [
              given('func_qtxqUWtT7g3B9DXe6SJhd', modify(product.linePrice, 'text', result())),
              given(
                'func_tGyEKsRjZrVrb8pDTTcwXk',
                modify(product.pieces, 'text', out('func_dkkpsdi1isNRiAxNuwamjU')),
              ),
            ],
          },
        ),
      ),
    ]),
  ),
];

export const lessPieces: Steps = [
  given(
    'func_p8knP9S6raoXaFMP3Kj2fB',
    when(input('Cantidad'), '>', '1', [
      as('quantity', arithmetic({ a: input('Cantidad'), b: 1, operator: '-' })),
      as('total', arithmetic({ a: out('quantity'), b: input('PRECIO_PIEZA'), operator: '*' })),
      set('Cantidad', out('quantity')),
      set('Total', out('total')),
      showPieces(out('quantity'), out('total')),
      ...halfKilo,
      ...countsPieces,
    ]),
  ),
];

export const buyByPiece: Steps = [
  ...countsPieces,
  ...pieceView,
  ...pieceTab,
  ...branchPiecePrice,
  given('func_cDPJuwBxdL9UsPWSNybaey', arithmetic({ a: 1, b: 0, operator: '+' }), 'NEW-CANTIDAD'),
  given(
    'func_oiSJQfj6p1VnvuipGjywVV',
    arithmetic({ a: out('func_cDPJuwBxdL9UsPWSNybaey'), b: input('PRECIO_PIEZA'), operator: '*' }),
  ),
  given(
    'func_dXwWhn69fYjv5KxGtB1abk',
    when(out('func_cDPJuwBxdL9UsPWSNybaey'), '<=', input('Stock'), [
      set('Cantidad', out('func_cDPJuwBxdL9UsPWSNybaey')),
      set('Total', out('func_oiSJQfj6p1VnvuipGjywVV')),
      showPieces(out('func_cDPJuwBxdL9UsPWSNybaey'), out('func_oiSJQfj6p1VnvuipGjywVV')),
    ]),
  ),
];

// ---------- the page opens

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
const { shown, branch, quantity, total, pieces, comment, unit } = args;
const isTyped = typeof comment === 'string';
const byPiece = (value) => unit === 'KG' && value === 'ok';
const isSame = !shown || branch !== shown.branch || String(quantity) === String(shown.quantity)
  && byPiece(pieces) === byPiece(shown.pieces) && !isTyped;
return isSame || !quantity ? {} : {
  CantidadGRPZ: quantity, Total: total, GuardoPZ: pieces,
  Comentarios: isTyped ? comment : shown.comment,
};`,
    {
      shown: input(SHOWN),
      branch: app('sucursal'),
      quantity: input('Cantidad'),
      total: input('Total'),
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

const showLine = (read: typeof line): Steps => [
  set('Cantidad', read('CantidadGRPZ')),
  set('Total', read('Total')),
  modify(product.pieces, 'text', read('CantidadGRPZ')),
  ifEmpty(read('Comentarios'), undefined, [modify(product.comment, 'value', read('Comentarios'))]),
  showTotal(read('Total')),
  soldByWeight(
    [
      showGrams(read('CantidadGRPZ')),
      when(read('GuardoPZ'), '==', 'ok', [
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

const lineInCart: Steps = [
  keepShown({
    quantity: line('CantidadGRPZ'),
    pieces: line('GuardoPZ'),
    comment: line('Comentarios'),
  }),
  ...showLine(line),
];

const unlessChosen = (steps: Steps) => ifEmpty(choice('CantidadGRPZ'), steps, showLine(choice));

/** Reads the stock, so it ends the lists that find it out. */
const showQuantity = given(
  LINE,
  getDataLocal(
    { pathOnLS: dbPath([CART, lineKey]), isRealTime: true },
    {
      onNoData: [hide(product.inCart), unlessChosen(newLine)],
      successProcess: [show(product.inCart), unlessChosen(lineInCart)],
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
              arithmetic({
                a: 1000,
                b: input('Data', app('selectores', 'EXISTENCIA')),
                operator: '*',
              }),
              set('Stock', last()),
              ...weightView,
              showQuantity,
            ],
            [
              set('PRECIO_PIEZA', out('price')),
              set('Stock', input('Data', app('selectores', 'EXISTENCIA'))),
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

// ---------- processes

export const bodies: Bodies = {
  quantityPrice: [
    as('grams', arithmetic({ a: input('cantidad'), b: input('cantidadSuma'), operator: '+' })),
    as('gramPrice', arithmetic({ a: input('precio'), b: 1000, operator: '/' })),
    as('total', arithmetic({ a: out('grams'), b: out('gramPrice'), operator: '*' })),
    when(out('grams'), '>=', '100', [
      when(out('grams'), '<=', input('stock'), [
        showGrams(out('grams')),
        showTotal(out('total')),
        answer('onCantidad', out('grams')),
        answer('onPrecio', out('total')),
      ]),
    ]),
  ],
};
