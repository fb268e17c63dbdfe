import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import * as branchColumns from '../catalogue/branchColumns';
import * as product from '../catalogue/product';
import type { Steps } from '../dsl';
import { pages } from '../pageIds';

import { addToCart } from './addToCart';
import { lessPieces, morePieces } from './quantity';

type Members = Record<string, unknown>;

const showIn = (branch: string): Steps => [
  setAppValue({ key: 'sucursal', value: branch }),
  ...branchColumns.chooseColumns,
  ...product.showProduct,
];
const openIn = (branch: string, page: Members, line?: Members, soldNow?: Members) => {
  const local = line && { CARRITO: { [`${page.ProductoID}WEKO`]: line } };
  const getDataDB = soldNow ? (['successProcess', soldNow] as const) : (['onNoData'] as const);
  const controls = { [pages.product]: { tag: 'page' } };
  const onTop = { pageId: pages.product, controls, page };
  return runFlow(showIn(branch), { ...onTop, member: {}, local, endings: { getDataDB } });
};

const CHOSEN = { 'elegido en': '7120', Cantidad: 3 };
const byWeight = { UNIDAD: 'KG', PRECIO_7120: 80, PRECIO_PIEZA_7120: 12 };
const packs = { UNIDAD: 'PZ', PRECIO_7120: 150 };
test.each<[string, Members, Members, Members]>([
  ['at its new price', packs, { Unidad: 'PZ', Cantidad: 2, Total: 64 }, { Total: 300 }],
  [
    'with the quantity that was in stock',
    packs,
    { Unidad: 'PZ', Cantidad: 2, CantidadGRPZ: 5, Total: 300 },
    { Cantidad: 2, Total: 300 },
  ],
  [
    'by weight, at its new price',
    byWeight,
    { Unidad: 'KG', CantidadGRPZ: 1500, Total: 150 },
    { Cantidad: 1500, Total: 120, Unidad: 'KG' },
  ],
  [
    'with all that is left, in whole grams',
    { ...byWeight, EXISTENCIA_7120: 1.005 },
    { Unidad: 'KG', CantidadGRPZ: 1005, Total: 80.4 },
    { Cantidad: 1005 },
  ],
  [
    'by piece, although it is sold by weight',
    byWeight,
    { Unidad: 'PZ', GuardoPZ: 'ok', Cantidad: 3, Total: 30 },
    { Cantidad: 3, Total: 36, Unidad: 'PZ', GuardoPZ: 'ok' },
  ],
  [
    'with one pack if it is no longer sold by weight',
    packs,
    { Unidad: 'KG', CantidadGRPZ: 500, Total: 75 },
    { Cantidad: '1', Total: 150, Unidad: 'PZ' },
  ],
])('a product in the cart opens %s', async (_, sold, line, shown) => {
  const Data = { EXISTENCIA_7120: 50, ...sold };
  const { page } = await openIn('7120', { Data, ProductoID: '101' }, line);
  expect(page).toMatchObject(shown);
});

const offer = { PRECIOOFERTA_7120: 99, INICIOOFERTA_7120: 1, FINOFERTA_7120: Date.now() + 60_000 };
test.each<[string, Members, Members, number]>([
  ['costs more', {}, { PRECIO_7120: 160 }, 480],
  ['has lost its offer', offer, { PRECIO_7120: 150 }, 450],
  ['gets the record of another product', {}, { CODIGO: '105', PRECIO_7120: 160 }, 450],
  ['has its price per piece only in the search index', byWeight, { PRECIO_7120: 90 }, 36],
])(
  'a product that %s opens with its current price and the chosen quantity',
  async (_, ...given) => {
    const [before, now, Total] = given;
    const Data = { CODIGO: '104', EXISTENCIA_7120: 50, ...packs, ...before };
    const chosen = { ...CHOSEN, Unidad: 'PZ' };
    const soldNow = { CODIGO: '104', EXISTENCIA_7120: 50, ...now };
    const { page } = await openIn(
      '7120',
      { Data, ProductoID: '104', ...chosen },
      undefined,
      soldNow,
    );
    expect(page).toMatchObject({ Cantidad: 3, Total, Data: { UNIDAD: Data.UNIDAD } });
  },
);

test('without a connection, a cached price does not replace a newer one', async () => {
  const Data = { CODIGO: '104', EXISTENCIA_7120: 50, ...packs };
  const remembered = { ...Data, PRECIO_7120: 120 };
  const { page } = await runFlow(showIn('7120'), {
    member: {},
    pageId: pages.product,
    controls: { [pages.product]: { tag: 'page' } },
    page: { Data, ProductoID: '104' },
    services: {
      getDataDB: ({ timeToRefresh }) =>
        timeToRefresh ? ['successProcess', remembered] : ['errorProcess'],
    },
  });
  expect(page).toMatchObject({ Total: 150, Data });
});

test.each([
  [10, { Unidad: 'KG', Cantidad: 500, Total: 40 }],
  [0.3, { Unidad: 'KG', Cantidad: '', Total: '' }],
])(
  'a product with %d kg in stock opens by weight, even after pieces were shown',
  async (EXISTENCIA_7120, chosen) => {
    const Data = { UNIDAD: 'KG', PRECIO_7120: 80, PRECIO_PIEZA_7120: 12, EXISTENCIA_7120 };
    const pieces = { Unidad: 'PZ', GuardoPZ: 'ok', Cantidad: 3, Total: 36 };
    const { page } = await openIn('7120', { Data, ProductoID: '102', ...pieces });
    expect(page).toMatchObject({ ...chosen, GuardoPZ: undefined });
  },
);

test.each([
  ['the same branch', '7120', { Cantidad: 3, Total: 36 }],
  ['a more expensive branch', '7125', { Cantidad: '1', Total: 15 }],
])('a chosen quantity stays until the branch changes (%s)', async (...given) => {
  const [, branch, chosen] = given;
  const prices = { PRECIO_7120: 12, PRECIO_7125: 15 };
  const Data = { UNIDAD: 'PZ', EXISTENCIA_7120: 9, EXISTENCIA_7125: 9, ...prices };
  const { page } = await openIn('7120', { Data, ProductoID: '106' });
  const back = await openIn(branch, { ...page, ...CHOSEN });
  expect(back.page).toMatchObject(chosen);
});

test.each([
  ['less', lessPieces, 2, 1],
  ['less', lessPieces, 1, 1],
  ['more', morePieces, 8, 9],
  ['more', morePieces, 9, 9],
])('pieces stay between 1 and the stock of 9 (one %s)', async (_, press, Cantidad, expected) => {
  const { page } = await runFlow(press, {
    member: {},
    page: { Cantidad, Stock: 9, PRECIO_PIEZA: 10 },
  });
  expect(page.Cantidad).toBe(expected);
});

const NO_STOCK = ['toast Sin stock'];

test.each([
  [{ UNIDAD: 'PZ', EXISTENCIA_7120: 1 }, ['back', 'toast Agregado al carrito']],
  [{ UNIDAD: 'PZ', EXISTENCIA_7120: 0.4 }, NO_STOCK],
  [{ UNIDAD: 'PZ' }, NO_STOCK],
  [{ UNIDAD: 'KG' }, NO_STOCK],
])('only products in stock can be added to the cart (%j)', async (stock, told) => {
  const Data = { ...stock, PRECIO_7120: 30 };
  const { page } = await openIn('7120', { Data, ProductoID: '107' });
  const { noticed } = await runFlow(addToCart, { member: {}, page });
  expect(noticed).toEqual(told);
});

test('the price of an added product is rounded to cents', async () => {
  const Data = { UNIDAD: 'KG', PRECIO_7120: 49.95, EXISTENCIA_7120: 5 };
  const { page } = await openIn('7120', { Data, ProductoID: '101' });
  const { local } = await runFlow(addToCart, { member: {}, page });
  expect(local).toMatchObject({ CARRITO: { '101WEKO': { CantidadGRPZ: 500, Total: 24.98 } } });
});

test('a chosen weight is dropped if the product is now sold in packs', async () => {
  const Data = { EXISTENCIA_7120: 9, ...packs };
  const chosen = { ...CHOSEN, Cantidad: 600, Unidad: 'KG', 'comentario escrito': 'maduro' };
  const { page } = await openIn('7120', { Data, ProductoID: '106', ...chosen });
  expect(page).toMatchObject({ Cantidad: '1', Unidad: 'PZ', 'comentario escrito': 'maduro' });
});
