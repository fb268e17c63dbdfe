import { runFlow } from '../../../test/runFlow';
import { call, literal } from '../author';
import { processes } from '../processes';
import { toast } from '../steps';

const orderAgain = (Carrito: unknown, CARRITO?: object) =>
  runFlow(
    [call(processes.orderAgain, { Carrito: literal(Carrito) }, { onError: [toast('failed')] })],
    { member: {}, local: { CARRITO } },
  );

const rice = (CantidadGRPZ: number) => ({ Unidad: 'PZ', CantidadGRPZ });
const weighed = { Unidad: 'KG', CantidadGRPZ: 500 };

test.each([
  ['into an empty cart', undefined, { a: rice(2) }],
  ['beside other products', { b: rice(1) }, { a: rice(2), b: rice(1) }],
  ['over fewer of the same', { a: rice(1) }, { a: rice(2) }],
  ['and takes none away', { a: rice(6) }, { a: rice(6) }],
  ['and leaves what is weighed', { a: weighed }, { a: weighed }],
])('an order of two comes %s', async (_, cart, expected) => {
  const { noticed, local } = await orderAgain({ a: rice(2) }, cart);
  expect([noticed, local]).toEqual([['toast Agregado al carrito'], { CARRITO: expected }]);
});

test('an order without products changes nothing', async () => {
  const { noticed, local } = await orderAgain(undefined, { a: rice(1) });
  expect([noticed, local]).toEqual([['toast failed'], { CARRITO: { a: rice(1) } }]);
});
