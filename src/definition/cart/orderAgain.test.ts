import { runFlow } from '../../../test/runFlow';
import { call, literal } from '../author';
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
/** Nine were asked for, and the store had two. */
const ordered = { ...rice(2), CantidadGRPZ: 9 };
const noted = (line: object) => ({ ...line, Comentarios: 'Sin sal' });
const weighed = { Unidad: 'KG', CantidadGRPZ: 1 };
const ADDED = 'Agregado al carrito';
const THERE = 'Ya está en tu carrito';

test.each([
  ['into an empty cart', undefined, { a: ordered }, ADDED],
  ['beside other products', { b: rice(1) }, { a: ordered, b: rice(1) }, ADDED],
  ['over fewer of the same', { a: rice(1) }, { a: ordered }, ADDED],
  ['and keeps a comment', { a: noted(rice(1)) }, { a: noted(ordered) }, ADDED],
  ['and takes none away', { a: rice(6) }, { a: rice(6) }, THERE],
  ['and leaves what is weighed', { a: weighed }, { a: weighed }, THERE],
])('an order of two comes %s', async (_, cart, expected, told) => {
  const { noticed, local } = await orderAgain({ a: ordered }, cart);
  expect([noticed, local]).toEqual([[`toast ${told}`], { CARRITO: expected }]);
});

test.each([
  ['a list', (line: object) => [null, line]],
  ['kept by other keys', (line: object) => ({ '104DIDU': line })],
  ['kept twice', (line: object) => ({ '104DIDU': line, '104WEKO': { ...line, Cantidad: 1 } })],
])('an older order, whose lines are %s, meets the same products of the cart', async (_, kept) => {
  const line = { ...ordered, Codigo: '104' };
  const { local } = await orderAgain(kept(line), { '104WEKO': rice(1) });
  expect(local).toEqual({ CARRITO: { '104WEKO': line } });
});

test('an order without products changes nothing', async () => {
  const { noticed, local } = await orderAgain(undefined, { a: rice(1) });
  expect([noticed, local]).toEqual([['toast failed'], { CARRITO: { a: rice(1) } }]);
});

test.each<[string, [string, unknown?], boolean]>([
  [
    'that she sees in the list is a new wish',
    ['successProcess', { Productos: { a: ordered } }],
    true,
  ],
  ['that got lost leaves its payment for the next one', ['onNoData'], false],
  ['that nobody can ask for keeps its payment', ['errorProcess', 'offline'], false],
])('an order %s', async (_, read, isSettled) => {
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
