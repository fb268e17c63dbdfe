import { runFlow } from '../../../test/runFlow';
import { controls } from '../controlIds';
import { literal, withId } from '../dsl';
import { toast } from '../steps';

import { cleanUpOrder, cleanUpRememberedOrder } from './arrivedOrder';
import { acquireOrderLock, releaseOrderLock } from './confirmedOrder';

const milk = (Cantidad: number, Total: number) => ({
  Unidad: 'PZ',
  Cantidad,
  CantidadGRPZ: Cantidad,
  Total,
  Comentarios: 'Fría',
});
const ham = (grams: number, Cantidad: string, Total: number) => ({
  Unidad: 'KG',
  Cantidad,
  CantidadGRPZ: grams,
  Total,
});
const slices = { ...ham(2, '2', 40), Unidad: 'PZ' };

test.each<[string, object, object | undefined, object | undefined]>([
  ['the same products', { milk: milk(2, 49.98) }, { milk: milk(2, 49.98) }, undefined],
  ['another product, too', { milk: milk(1, 24.99) }, { milk: milk(1, 24.99), slices }, { slices }],
  ['more pieces', { milk: milk(1, 24.99) }, { milk: milk(3, 74.97) }, { milk: milk(2, 49.98) }],
  [
    'more grams',
    { ham: ham(500, '500GR', 65) },
    { ham: ham(900, '900GR', 117) },
    { ham: ham(400, '400GR', 52) },
  ],
  [
    'more kilos',
    { ham: ham(500, '500GR', 65) },
    { ham: ham(2000, '2KG', 260) },
    { ham: ham(1500, '1.5KG', 195) },
  ],
  ['pieces instead of grams', { ham: ham(500, '500GR', 65) }, { ham: slices }, { ham: slices }],
  ['fewer pieces', { milk: milk(3, 74.97) }, { milk: milk(1, 24.99) }, undefined],
  ['no products', { milk: milk(1, 24.99) }, undefined, undefined],
])('an order leaves only the rest in a cart with %s', async (_, ordered, CARRITO, rest) => {
  const { local } = await runFlow([cleanUpOrder(literal(ordered), [])], {
    member: {},
    local: { CARRITO },
  });
  expect((local as Record<string, unknown>).CARRITO).toEqual(rest);
});

test('an order is removed from the cart only once, even if the app closes, and its notes are cleared', async () => {
  const { notes } = controls.confirmation;
  const settle = (local: Record<string, unknown>) =>
    runFlow([cleanUpRememberedOrder({})], {
      member: {},
      local,
      controls: { [notes]: { value: 'Portón verde' } },
      endings: { getDataDB: ['successProcess', { Productos: { milk: milk(1, 24.99) } }] },
    });
  const { saved, controlOf } = await settle({
    CARRITO: { milk: milk(3, 74.97) },
    'pedido enviado': { member: 'order-1' },
    'pago liquidado': { member: { orden: 'ord_1' } },
  });
  expect(saved.length).toBeGreaterThan(0);
  for (const local of saved) {
    expect((await settle(local as Record<string, unknown>)).local).toEqual({
      CARRITO: { milk: milk(2, 49.98) },
      'pedido enviado': {},
      'pago liquidado': {},
    });
  }
  expect(controlOf(notes)).toMatchObject({ value: '' });
});

test('an order that another tab has settled does not change the cart or block the next order', async () => {
  const local = {
    CARRITO: { milk: milk(3, 74.97) },
    'pedido enviado': { member: 'order-1' } as object,
  };
  const next = withId('func_next', acquireOrderLock([toast('next order'), releaseOrderLock], []));
  const { local: after, noticed } = await runFlow([cleanUpRememberedOrder({ then: next })], {
    member: {},
    local,
    services: {
      getDataDB: () => {
        local['pedido enviado'] = {};
        return ['successProcess', { Productos: { milk: milk(1, 24.99) } }];
      },
    },
  });
  expect(after).toEqual({ CARRITO: { milk: milk(3, 74.97) }, 'pedido enviado': {} });
  expect(noticed).toEqual(['toast next order']);
});
