import { arithmetic } from '../builtInFunctions';
import { markTab } from '../components/choice';
import { controls } from '../controlIds';
import {
  appValue,
  as,
  call,
  input,
  last,
  out,
  result,
  runCallback,
  template,
  withId,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { processes, type Bodies } from '../processes';
import { hide, modify, set, show, when } from '../steps';
import { money } from '../texts';

const { product } = controls;

export const CART = 'CARRITO';
/** The key of the cart line for the product that the page shows. */
export const lineKey = template('${product}WEKO', { product: input('ProductoID') });

export const ifSoldByWeight = (yes: Steps, no: Steps) =>
  when(input('Data', 'UNIDAD'), '==', 'KG', yes, no);

// ---------- what the page shows

export const weightView: Steps = [
  show(product.weightBox),
  withId('func_anH9V2kizsAQq4fQ7ezEA4', hide(product.pieceBox)),
  ...markTab(product.byWeight, true, 'func_p91yc6kfDtbPSRoogBmti6'),
  ...markTab(product.byPiece, false, 'func_s7RPoeCtzTFKFdocKCwsWJ'),
];
export const pieceView: Steps = [
  withId('func_6e9QJDkNN8FY8A79xJnFnT', hide(product.weightBox)),
  withId('func_uAGUTjXozyiQtJU6RV4sNf', show(product.pieceBox)),
];
export const pieceTab: Steps = [
  ...markTab(product.byPiece, true, 'func_rBT3NYcLFjDM9k8PNcDXAH'),
  ...markTab(product.byWeight, false, 'func_ekrp6kNqWwSiv6zFTw8WDz'),
];

export const halfKilo: Steps = [
  withId('func_6vhhQoqngdiUnHfh38PToR', modify(product.weight, 'value', '500')),
  withId('func_uxZ2L1wKc7VNvyKvEgpkA8', modify(product.unit, 'value', 'GR')),
];

export const showGrams = (grams: Value) =>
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

export const showTotal = (total: Value) => modify(product.linePrice, 'text', money(total));

// ---------- buying by weight

const addGrams = (cantidad: Value, cantidadSuma: string) =>
  call(
    processes.quantityPrice,
    { cantidad, cantidadSuma, precio: input('PRECIO_KG'), stock: input('Stock') },
    { onCantidad: [set('Cantidad', result())], onPrecio: [set('Total', result())] },
  );

export const moreWeight: Steps = [addGrams(input('Cantidad'), '100')];
export const lessWeight: Steps = [addGrams(input('Cantidad'), '-100')];

/** Clears the previous choice and selects 500 g, or nothing if there is less in stock. */
export const firstWeight: Steps = [
  set('Cantidad', ''),
  set('Total', ''),
  when(
    input('Stock'),
    '>=',
    '500',
    [addGrams('500', '0')],
    [modify(product.linePrice, 'text', 'Sin stock')],
  ),
];

export const buyByWeight: Steps = [
  withId('func_8z9WDmpbG7KehQ2ffM3RTr', set('Unidad', 'KG')),
  withId('func_dbbuRyFCfhfzJinXDMZg4N', set('GuardoPZ', 'no')),
  ...weightView,
  ...halfKilo,
  ...firstWeight,
];

// ---------- buying by piece

export const unitIsPiece: Steps = [
  withId('func_njNof8H8nGnFGfZGmr9LjY', set('Unidad', 'PZ')),
  withId('func_fKtUUvXLTU6WWPvXRuJfmG', set('GuardoPZ', 'ok')),
];
export const readPiecePrice = withId(
  'func_opgVeZACmW2LjaKzvoQnHt',
  set('PRECIO_PIEZA', input('Data', appValue('selectores', 'PRECIO_PIEZA'))),
  'PRECIO_PZA',
);
export const branchPiecePrice: Steps = [
  readPiecePrice,
  modify(product.piecePrice, 'text', money(input('PRECIO_PIEZA'))),
];

/**
 * Runs the step `quantity`, which returns a number of pieces, and then calculates their price.
 * Later steps read the results as `out('quantity')` and `out('total')`.
 */
const pricePieces = (quantity: Step, id?: string): Steps => [
  as('quantity', quantity),
  as(
    'total',
    withId(id, arithmetic({ a: out('quantity'), b: input('PRECIO_PIEZA'), operator: '*' })),
  ),
];
const keepPieces = (): Steps => [set('Cantidad', out('quantity')), set('Total', out('total'))];
const showPieces = (): Steps => [
  showTotal(out('total')),
  modify(product.pieces, 'text', out('quantity')),
];

export const morePieces: Steps = [
  ...pricePieces(
    withId(
      'func_dkkpsdi1isNRiAxNuwamjU',
      arithmetic({ a: input('Cantidad'), b: 1, operator: '+' }),
      'NEW-CANTIDAD',
    ),
    'func_fd9iCSZTUiB4AubAygVEf1',
  ),
  withId(
    'func_bV5bqdMuDpfMPPQsdTUpuB',
    when(out('quantity'), '<=', input('Stock'), [
      ...keepPieces(),
      withId(
        'func_wYsMkTGjCazQPWxRgk7rq9',
        call(
          processes.toMoney,
          { Cantidad: input('Total') },
          {
            onMoneda: [
              withId('func_qtxqUWtT7g3B9DXe6SJhd', modify(product.linePrice, 'text', result())),
              withId(
                'func_tGyEKsRjZrVrb8pDTTcwXk',
                modify(product.pieces, 'text', out('quantity')),
              ),
            ],
          },
        ),
      ),
    ]),
  ),
];

export const lessPieces: Steps = [
  withId(
    'func_p8knP9S6raoXaFMP3Kj2fB',
    when(input('Cantidad'), '>', '1', [
      ...pricePieces(arithmetic({ a: input('Cantidad'), b: 1, operator: '-' })),
      ...keepPieces(),
      ...showPieces(),
      ...halfKilo,
      ...unitIsPiece,
    ]),
  ),
];

/** Switches from weight to pieces, which have their own price. */
export const buyByPiece: Steps = [
  ...unitIsPiece,
  ...pieceView,
  ...pieceTab,
  ...branchPiecePrice,
  ...pricePieces(
    withId(
      'func_cDPJuwBxdL9UsPWSNybaey',
      arithmetic({ a: 1, b: 0, operator: '+' }),
      'NEW-CANTIDAD',
    ),
    'func_oiSJQfj6p1VnvuipGjywVV',
  ),
  withId(
    'func_dXwWhn69fYjv5KxGtB1abk',
    when(out('quantity'), '<=', input('Stock'), [...keepPieces(), ...showPieces()]),
  ),
];

// ---------- processes

export const bodies: Bodies = {
  // adds `cantidadSuma` grams, unless the new weight is below 100 g or above the stock
  quantityPrice: [
    as('grams', arithmetic({ a: input('cantidad'), b: input('cantidadSuma'), operator: '+' })),
    as('gramPrice', arithmetic({ a: input('precio'), b: 1000, operator: '/' })),
    as('total', arithmetic({ a: out('grams'), b: out('gramPrice'), operator: '*' })),
    when(out('grams'), '>=', '100', [
      when(out('grams'), '<=', input('stock'), [
        showGrams(out('grams')),
        showTotal(out('total')),
        runCallback('onCantidad', out('grams')),
        runCallback('onPrecio', out('total')),
      ]),
    ]),
  ],
};
