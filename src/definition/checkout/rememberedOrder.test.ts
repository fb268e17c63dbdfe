import { runFlow } from '../../../test/runFlow';
import { setDataLocal } from '../builtInFunctions';
import { as, literal, out, puts, withId, type Steps } from '../dsl';
import { toast } from '../steps';

import {
  findRememberedOrder,
  forgetOrderUpdates,
  orderIdFor,
  storeOrderLocally,
} from './rememberedOrder';

const cart = { a: { Cantidad: 2, Total: 300 } };
const order = {
  Productos: cart,
  Total: 345,
  Direccion: 'Calle Casa 10',
  Pago: 'efectivo',
  Status: 'Solicitud',
  'Time pedido': Date.now(),
};
const arrived = (changes: object = {}): [string, unknown] => [
  'successProcess',
  { ...order, ...changes },
];
const hoursAgo = (hours: number) => arrived({ 'Time pedido': Date.now() - hours * 3_600_000 });
const shown: Record<string, string> = { direccion: 'Calle Casa 10', brand: 'efectivo' };
const steps = [
  findRememberedOrder({
    cart: literal(cart),
    total: '345',
    member: (key) => literal(shown[key]),
    arrived: (id) => [toast(id)],
    begun: () => [toast('begun')],
    missing: withId('func_missing', toast('missing')),
    otherArrived: [toast('other')],
    failed: [toast('failed')],
  }),
];
const unsettled = {
  'pedido enviado': { member: 'order-1' },
  'pago liquidado': { member: { orden: 'ord_1' } },
};

test.each<[string, [string, unknown?], string, boolean]>([
  ['has arrived', arrived(), 'order-1', true],
  ['has arrived, for delivery', arrived({ recogerTienda: false }), 'order-1', true],
  ['never arrived', ['onNoData'], 'missing', true],
  // the device forgets the earlier order and its payment, which must not count for the next order
  ['has arrived, with another total', arrived({ Total: 10 }), 'other', false],
  ['has arrived, for another address', arrived({ Direccion: 'Calle Faro 10' }), 'other', false],
  ['has arrived, paid by card', arrived({ Pago: 'visa' }), 'other', false],
  ['is being prepared', arrived({ Status: 'En proceso' }), 'begun', true],
  ['already has a driver', arrived({ 'Repartidor id': 'rep-luis' }), 'begun', true],
  ['was cancelled', arrived({ Status: 'Cancelado' }), 'other', false],
  // after ten minutes, the same products are a new order
  ['arrived a quarter of an hour ago', hoursAgo(0.25), 'other', false],
  ['arrived five hours ago', hoursAgo(5), 'other', false],
  ['arrived two days ago', hoursAgo(48), 'missing', false],
  ['cannot be looked up', ['errorProcess', 'offline'], 'failed', true],
])('the next attempt reacts to an earlier order that %s', async (_, read, heard, isUnsettled) => {
  const { noticed, local } = await runFlow(steps, {
    member: {},
    local: unsettled,
    endings: { getDataDB: read },
  });
  expect(noticed).toEqual([`toast ${heard}`]);
  expect(local).toEqual(isUnsettled ? unsettled : { 'pedido enviado': {}, 'pago liquidado': {} });
});

test('an order that another release stored in another format is ignored', async () => {
  const { noticed } = await runFlow(steps, {
    member: {},
    local: { 'pedido enviado': { member: { id: 'order-1', desde: 1 } } },
    endings: { getDataDB: ['successProcess', order] },
  });
  expect(noticed).toEqual(['toast missing']);
});

test('a retry keeps the id of the order, because the first attempt may still arrive', async () => {
  let local: Record<string, unknown> = {};
  /** Runs the steps in an app that has just been restarted. */
  const run = async (...flow: Steps) => {
    const after = await runFlow(flow, { member: {}, local });
    local = after.local as typeof local;
    return after.noticed[0];
  };
  const send = (total: number, Cantidad: number | string = 1, recogerTienda?: boolean) => {
    const lines = { milk: { Cantidad, Total: total } };
    const place = { Direccion: 'Calle Casa 10', recogerTienda };
    const content = literal({ cart: lines, total, place });
    return run(
      as('id', orderIdFor(content)),
      ...storeOrderLocally(out('id'), content),
      toast(out('id')),
    );
  };
  const first = await send(345);
  expect(first).toMatch(/^toast [\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/);
  expect(await send(345)).toBe(first);
  expect(await send(345, '1')).toBe(first); // "Agregar" stores text, "Actualizar" a number
  expect(await send(345, 1, false)).toBe(first);
  expect(JSON.stringify(local)).not.toContain('Casa'); // other programs can read the local data
  expect(await send(400)).not.toBe(first);
  const another = await send(345);
  await run(setDataLocal({ updates: puts(...forgetOrderUpdates) }));
  expect(await send(345)).not.toBe(another);
});
