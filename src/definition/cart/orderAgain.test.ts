import { runFlow } from '../../../test/runFlow';
import { call, literal } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

const orderAgain = (
  Carrito: unknown,
  CARRITO?: object,
  { remembered, read }: { remembered?: object; read?: [string, unknown?] } = {},
) =>
  runFlow(
    [call(processes.orderAgain, { Carrito: literal(Carrito) }, { onError: [toast('failed')] })],
    {
      member: {},
      local: { CARRITO, ...remembered },
      endings: { ...(read && { getDataDB: read }), getAppUsers: ['errorProcess'] },
    },
  );

const rice = (Cantidad: number) => ({ Unidad: 'PZ', Cantidad, CantidadGRPZ: Cantidad });
/** The shopper chose nine, but the store only had two. */
const ordered = { ...rice(2), CantidadGRPZ: 9 };
const noted = (line: object) => ({ ...line, Comentarios: 'Sin sal' });
const weighed = { Unidad: 'KG', CantidadGRPZ: 1 };
const ADDED = 'Agregado al carrito';
const THERE = 'Ya está en tu carrito';

test.each([
  ['into an empty cart', undefined, { a: ordered }, ADDED],
  ['beside other products', { b: rice(1) }, { a: ordered, b: rice(1) }, ADDED],
  ['in place of a smaller quantity', { a: rice(1) }, { a: ordered }, ADDED],
  ['with the comment of the cart', { a: noted(rice(1)) }, { a: noted(ordered) }, ADDED],
  ['but keeps a larger quantity', { a: rice(6) }, { a: rice(6) }, THERE],
  ['but keeps a weighed line', { a: weighed }, { a: weighed }, THERE],
])('ordering again merges the order into the cart (%s)', async (_, cart, expected, told) => {
  const { noticed, local } = await orderAgain({ a: ordered }, cart);
  expect([noticed, local]).toEqual([[`toast ${told}`], { CARRITO: expected }]);
});

test.each([
  ['a list', (line: object) => [null, line]],
  ['stored under other keys', (line: object) => ({ '104DIDU': line })],
  ['stored twice', (line: object) => ({ '104DIDU': line, '104WEKO': { ...line, Cantidad: 1 } })],
])('ordering again also merges an older order, whose lines are %s', async (_, kept) => {
  const line = { ...ordered, Codigo: '104' };
  const { local } = await orderAgain(kept(line), { '104WEKO': rice(1) });
  expect(local).toEqual({ CARRITO: { '104WEKO': line } });
});

test('ordering again without products fails and leaves the cart unchanged', async () => {
  const { noticed, local } = await orderAgain(undefined, { a: rice(1) });
  expect([noticed, local]).toEqual([['toast failed'], { CARRITO: { a: rice(1) } }]);
});

test.each<[string, [string, unknown?], boolean]>([
  [
    'that has arrived is ordered once more',
    ['successProcess', { Productos: { a: ordered } }],
    true,
  ],
  ['that never arrived leaves its payment for the next one', ['onNoData'], false],
  ['that cannot be looked up keeps its payment', ['errorProcess', 'offline'], false],
])('when ordering again, an order %s', async (_, read, isSettled) => {
  const remembered = {
    'pedido enviado': { member: 'order-1' },
    'pago liquidado': { member: { orden: 'ord_1' } },
  };
  const { noticed, local } = await orderAgain({ a: ordered }, { a: ordered }, { remembered, read });
  expect([noticed, local]).toEqual([
    [`toast ${isSettled ? ADDED : THERE}`],
    {
      CARRITO: { a: ordered },
      ...(isSettled ? { 'pedido enviado': {}, 'pago liquidado': {} } : remembered),
    },
  ]);
});
