import { runFlow } from '../../../test/runFlow';
import { given, last, literal, puts } from '../author';
import { setDataLocal } from '../kinds';
import { toast } from '../steps';

import { findSent, idFor, keepSent, forgotten } from './rememberedOrder';

const cart = { a: { Cantidad: 2, Total: 300 } };
const order = {
  Productos: cart,
  Total: 345,
  Direccion: 'Calle Casa 10',
  Status: 'Solicitud',
  'Time pedido': Date.now(),
};
const HOUR = 3_600_000;
const steps = [
  findSent({
    cart: literal(cart),
    total: '345',
    member: (key) => (key === 'direccion' ? 'Calle Casa 10' : literal(undefined)),
    arrived: (id) => [toast(id)],
    missing: given('func_missing', toast('missing')),
    otherArrived: [toast('other')],
    failed: [toast('failed')],
  }),
];
const unsettled = {
  'pedido enviado': { member: 'order-1' },
  'pago liquidado': { member: { orden: 'ord_1' } },
};

test.each<[string, [string, unknown?], string, boolean]>([
  ['arrived unheard', ['successProcess', order], 'order-1', true],
  ['never arrived', ['onNoData'], 'missing', true],
  // its payment went into it: the next order is not free
  ['arrived, and the cart is another', ['successProcess', { ...order, Total: 10 }], 'other', false],
  [
    'arrived, for another address',
    ['successProcess', { ...order, Direccion: 'Calle Faro 10' }],
    'other',
    false,
  ],
  ['is being prepared', ['successProcess', { ...order, Status: 'En proceso' }], 'other', false],
  // she wants the same once more
  [
    'arrived a quarter of an hour ago',
    ['successProcess', { ...order, 'Time pedido': Date.now() - HOUR / 4 }],
    'other',
    false,
  ],
  ['arrived long ago', ['successProcess', { ...order, 'Time pedido': 1 }], 'missing', false],
  ['cannot be asked for', ['errorProcess', 'offline'], 'failed', true],
])('an earlier order that %s', async (_, read, heard, isUnsettled) => {
  const { noticed, local } = await runFlow(steps, {
    member: {},
    local: unsettled,
    endings: { getDataDB: read },
  });
  expect(noticed).toEqual([`toast ${heard}`]);
  expect(local).toEqual(isUnsettled ? unsettled : { 'pedido enviado': {}, 'pago liquidado': {} });
});

test('what another release remembers of an order in a form of its own counts as none', async () => {
  const { noticed } = await runFlow(steps, {
    member: {},
    local: { 'pedido enviado': { member: { id: 'order-1', desde: 1 } } },
    endings: { getDataDB: ['successProcess', order] },
  });
  expect(noticed).toEqual(['toast missing']);
});

test('an order that is tried again keeps its id, for what was given up may still arrive', async () => {
  const tellId = (Total: number) => [idFor(literal({ Total })), toast(last())];
  const { noticed } = await runFlow(
    [
      ...keepSent('order-1', literal({ Total: 345 })),
      ...tellId(345),
      ...tellId(400),
      setDataLocal({ updates: puts(...forgotten) }),
      ...tellId(345),
    ],
    { member: {} },
  );
  const another = expect.not.stringMatching('order-1');
  expect(noticed).toEqual(['toast order-1', another, another]);
});
