import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import { chooseColumns } from '../catalogue/branchColumns';
import { COLUMNS, type Columns } from '../catalogue/productRecord';
import { call, mapValues, result, type Steps } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

import type { Cart } from './line';
import { bringUpToDate } from './validation.script';

const check: Steps = [
  setAppValue({ key: 'sucursal', value: '7120' }),
  ...chooseColumns,
  call(
    processes.validateCart,
    {},
    {
      onIgual: [toast('same')],
      onCambio: [toast(result())],
      onError: [toast(result())],
    },
  ),
];

type Line = Record<string, unknown>;
type Read = readonly [list: string, product?: Line];
const costs = (PRECIO_7120: number, EXISTENCIA_7120: unknown, more: Line = {}): Read => [
  'successProcess',
  { UNIDAD: 'PZ', PRECIO_7120, EXISTENCIA_7120, ...more },
];
const rice = { Codigo: '106', Nombre: 'Arroz', Unidad: 'PZ', Cantidad: 2, Total: 64 };
const cheese = { Codigo: '101', Nombre: 'Queso', Unidad: 'KG', Cantidad: '1KG', Total: 150 };
const kilo = { ...cheese, CantidadGRPZ: 1000 };
const avocados = { ...rice, Nombre: 'Aguacate', GuardoPZ: 'ok' };
const byWeight = { UNIDAD: 'KG' };

test.each<[string, Line, Read, Line | undefined, string, inIndex?: Read]>([
  ['at its price', rice, costs(32, 50), rice, 'same'],
  [
    'with its quantity as text',
    { ...rice, Cantidad: '2' },
    costs(32, '2'),
    { ...rice, Cantidad: '2' },
    'same',
  ],
  [
    'that costs cents more',
    rice,
    costs(32.25, 50),
    { ...rice, Total: 64.5 },
    'Cambió el precio: Arroz',
  ],
  [
    'that exceeds the stock',
    rice,
    costs(32, 1),
    { ...rice, Cantidad: 1, Total: 32 },
    'Solo quedan: Arroz (1)',
  ],
  [
    'of which less than a kilo is left',
    kilo,
    costs(150, 0.3, byWeight),
    { ...kilo, Cantidad: '300GR', CantidadGRPZ: 300, Total: 45 },
    'Solo quedan: Queso (300GR)',
  ],
  [
    'by piece, of a product sold by weight',
    avocados,
    costs(80, 1, { ...byWeight, PRECIO_PIEZA_7120: 12 }),
    { ...avocados, Total: 24 },
    'Cambió el precio: Aguacate',
  ],
  [
    'by piece, of a product now only sold by weight',
    avocados,
    costs(80, 10, byWeight),
    undefined,
    'Ya solo por peso: Aguacate',
  ],
  [
    'by piece, if only the search index has the price',
    avocados,
    costs(80, 1, byWeight),
    { ...avocados, Total: 24 },
    'Cambió el precio: Aguacate',
    ['success', { results: [{ PRECIO_PIEZA_7120: 12 }] }],
  ],
  [
    'by piece, if the search index no longer has it',
    avocados,
    costs(80, 1, byWeight),
    undefined,
    'Ya solo por peso: Aguacate',
    ['success', { results: [null] }],
  ],
  [
    'by piece, if the search index fails',
    avocados,
    costs(80, 1, byWeight),
    avocados,
    'No pudimos confirmar el precio: Aguacate. Inténtalo de nuevo, o sácalo del carrito.',
    ['error', { status: 500 }],
  ],
  [
    'with half a cent, without a notice',
    { ...kilo, CantidadGRPZ: 300, Total: 26.985 },
    costs(89.95, 20, byWeight),
    { ...kilo, CantidadGRPZ: 300, Total: 26.99 },
    '',
  ],
  ['that was weighed, but is now sold in packs', kilo, costs(150, 20), undefined, 'Agotado: Queso'],
  ['that is sold out', rice, costs(32, 0.6), undefined, 'Agotado: Arroz'],
  ['without a price', rice, costs(0, 50), undefined, 'Agotado: Arroz'],
  [
    'without a regular price, despite an offer',
    rice,
    costs(0, 50, { PRECIOOFERTA_7120: 32, INICIOOFERTA_7120: 0, FINOFERTA_7120: Date.now() * 2 }),
    undefined,
    'Agotado: Arroz',
  ],
  // "1,299.00" must not be read as 1 peso
  [
    'whose price is not a number',
    rice,
    costs(0, 50, { PRECIO_7120: '1,299.00' }),
    undefined,
    'Agotado: Arroz',
  ],
  ['that the store no longer has', rice, ['onNoData'], undefined, 'Agotado: Arroz'],
  ['that an older release left empty', {}, ['onNoData'], undefined, ''],
  [
    'that exceeds the stock and has no name',
    { ...rice, Nombre: undefined },
    costs(40, 1),
    { ...rice, Nombre: undefined, Cantidad: 1, Total: 40 },
    '',
  ],
  ['without a product code', { Nombre: 'Arroz' }, ['errorProcess'], undefined, 'Agotado: Arroz'],
  ['whose product cannot be read', rice, ['errorProcess', undefined], rice, 'Inténtelo nuevamente'],
])(
  'the cart check keeps, updates or removes a line %s',
  async (_, line, read, checked, told, inIndex = ['success', { results: [{}] }]) => {
    const { noticed, local, loader } = await runFlow(check, {
      member: {},
      local: { CARRITO: { line } },
      endings: { getDataDB: read, 'Get objects': inIndex },
    });
    expect(noticed).toEqual([`toast ${told}`]);
    expect(local).toEqual({ CARRITO: checked ? { line: checked } : {} });
    expect(loader).toBe(false);
  },
);

test('one request gets the prices per piece of all lines', async () => {
  const asked: unknown[] = [];
  const codes = ['1', '2', '3'];
  const lines = codes.map((Codigo) => [Codigo, { ...avocados, Codigo, Nombre: Codigo }]);
  const { noticed } = await runFlow(check, {
    member: {},
    local: { CARRITO: Object.fromEntries([...lines, ['4', kilo]]) },
    endings: { getDataDB: costs(150, 9, byWeight) },
    services: {
      'Get objects': ({ requests }) => {
        asked.push(requests);
        return [
          'success',
          { results: [{ PRECIO_PIEZA_7120: 32 }, null, { PRECIO_PIEZA_7120: 12.35 }] },
        ];
      },
    },
  });
  const attributesToRetrieve = ['PRECIO_PIEZA_7120'];
  expect(asked).toEqual([
    codes.map((objectID) => ({ indexName: 'PRODUCTOS', objectID, attributesToRetrieve })),
  ]);
  expect(noticed).toEqual(['toast Ya solo por peso: 2\nCambió el precio: 3']);
});

test('prices per piece from the previous branch remove nothing from the cart', () => {
  const cart = { line: avocados } as unknown as Cart;
  const [ending, { checked }] = bringUpToDate({
    cart,
    found: [{ key: 'line', product: { UNIDAD: 'KG', PRECIO_7125: 80, EXISTENCIA_7125: 9 } }],
    pieces: {
      requests: [{ objectID: '106', attributesToRetrieve: ['PRECIO_PIEZA_7120'] }],
      results: [{ PRECIO_PIEZA_7120: 12 }],
    },
    columns: mapValues(COLUMNS, (prefix) => `${prefix}7125`) as Columns,
    now: Date.now(),
  });
  expect([ending, checked]).toEqual(['unpriced', cart]);
});

test('the notice names all products that are short, but only three with a new price', async () => {
  const lines = [...'ABCDEFG'].map((Codigo) => [Codigo, { ...rice, Codigo, Nombre: Codigo }]);
  const sold: Record<string, Read> = { A: costs(0, 9), B: costs(40, 1) };
  const { noticed } = await runFlow(check, {
    member: {},
    local: { CARRITO: Object.fromEntries(lines) },
    services: { getDataDB: ({ pathOnDb }) => sold[String(pathOnDb).slice(-1)] ?? costs(40, 9) },
  });
  expect(noticed).toEqual([
    'toast Agotado: A\nSolo quedan: B (1)\nCambió el precio: B, C, D y 3 productos más',
  ]);
});
