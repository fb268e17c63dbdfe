import { buildCoupons } from '../../../cloud/seed/coupons';
import { runFlow } from '../../../test/runFlow';
import { controls } from '../controlIds';
import { call, literal, result, run } from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { toast } from '../steps';

import { showSummary } from './checkoutPage';
import * as checkoutFlow from './confirmation';
import { applyCoupon } from './coupons';

const told = ({ noticed }: { noticed: string[] }) => noticed;
const local = (...time: [number, number, number, number]) =>
  new Date(2026, 2, 9, ...time).getTime();

test.each([
  [local(8, 59, 59, 999), false],
  [local(9, 0, 0, 0), true],
  [local(19, 0, 0, 0), true],
  [local(19, 0, 0, 1), false],
])('orders are served from nine to seven: %i', async (timestamp, served) => {
  const ask = call(processes.withinHours, { timestamp }, { onInTime: [toast(result())] });
  expect(told(await runFlow([ask]))).toEqual([`toast ${served}`]);
});

test.each([
  [0, 'Entrega dentro de 2 horas'],
  [12, 'Entrega dentro de 2 horas'],
  [13, 'Entrega dentro de 3 horas'],
  [150, 'Entrega dentro de 3 horas'],
  [151, 'Acordar horario de entrega'],
])('a cart of %i lines gets the delivery time "%s"', async (lines, promise) => {
  const cart = Object.fromEntries(Array.from({ length: lines }, (_, line) => [`line${line}`, {}]));
  const ask = call(
    processes.deliveryTime,
    { Carrito: literal(cart) },
    { onTiempo: [toast(result())] },
  );
  expect(told(await runFlow([ask]))).toEqual([`toast ${promise}`]);
});

describe('the opening hours of a branch', () => {
  const day = { Apertura: '9:00', Cierre: '19:00' };
  afterEach(() => jest.useRealTimers());

  test.each([
    [day, 8, 59, 'Cerrado'],
    [day, 9, 0, 'Abierto'],
    [day, 19, 0, 'Abierto'],
    [day, 19, 1, 'Cerrado'],
    [{ ...day, Abierto: '1' }, 3, 0, 'Abierto'],
    [undefined, 12, 0, 'Cerrado'],
  ])('%j at %i:%i mean "%s"', async (monday, hour, minute, answer) => {
    jest.useFakeTimers({
      now: local(hour, minute, 0, 0),
      doNotFake: ['setTimeout', 'queueMicrotask', 'nextTick'],
    });
    const ask = call(
      processes.isOpen,
      { Horarios: literal({ lunes: monday, martes: day }) },
      { Abierto: [toast('Abierto')], Cerrado: [toast('Cerrado')] },
    );
    expect(told(await runFlow([ask]))).toEqual([`toast ${answer}`]);
  });
});

describe('a coupon', () => {
  const now = Date.now();
  const all = buildCoupons(now) as Record<string, Record<string, unknown>>;
  const apply = (coupon: unknown, page: Record<string, unknown> = {}) =>
    runFlow([run(applyCoupon)], {
      member: { sucursal: '7120' },
      page: { Subtotal: 300, ...page },
      controls: { [controls.confirmation.coupon]: { value: 'A B' } },
      endings: { getDataDB: coupon ? ['successProcess', coupon] : ['onNoData'] },
    });

  test.each([
    ['VENCIDO', 'Él cupón ha expirado'],
    ['FUTURO', 'Este cupón aún no es válido'],
    ['MIN1000', 'Tu compra no alcanza el mínimo de este cupón'],
    ['AGOTADO', 'Este cupón ya no está disponible'],
    ['NORTE', 'Este cupón no es válido en tu sucursal'],
  ])('%s is refused and removes the one applied before', async (code, refusal) => {
    const before = { cupon: all.ENVIO15, aplicoCupon: true };
    const { noticed, page } = await apply(all[code], before);
    expect(noticed).toEqual([`toast ${refusal}`]);
    expect(page).toMatchObject({ cupon: '', aplicoCupon: false });
  });

  test('is kept for the order', async () => {
    // the mock returns this object for both reads: for the coupon, and for the number of times that
    // the member has redeemed it (`vecesCanjeadas`)
    const coupon = { ...all.ENVIO15, vecesCanjeadas: 0 };
    const { noticed, page } = await apply(coupon);
    expect(noticed).toEqual(['toast Cupón aplicado']);
    expect(page).toMatchObject({ cupon: coupon, aplicoCupon: true });
  });

  test.each([
    [undefined, 1],
    [{ vecesCanjeadas: 2 }, 3],
  ])('with the earlier redemptions %j has %i after the next one', async (before, count) => {
    const written: unknown[] = [];
    await runFlow([call(processes.redeemCoupon, { dataCupon: literal({ nombre: 'ENVIO15' }) })], {
      member: {},
      endings: { getDataDB: ['onEnd', before] },
      services: { setDataDB: ({ updates }) => [String(written.push(updates))] },
    });
    const place = ['Cupones', 'ENVIO15', 'CuponesCanjeados', 'member'];
    const counted = expect.objectContaining({ vecesCanjeadas: count });
    expect(written).toEqual([[[...place, counted]]]);
  });

  test('is refused once it is used up', async () => {
    const { noticed } = await apply({ ...all.ENVIO15, vecesCanjeadas: '1' });
    expect(noticed).toEqual(['toast Ya superaste el límite de canje de este cupón']);
  });
});

test.each([
  [['12.50', 30], 42.5, '55', 97.5],
  [[10.04], 10.04, '55', 65.04],
  // without rounding the sum would be just below 200, where the delivery costs more
  [[71.33, 63.12, 28.14, 0.61, 11.29, 25.51], 200, '45', 245],
])(
  'the confirmation page calculates missing totals from the cart: %j',
  async (lines, Subtotal, Envio, Total) => {
    const { page, loader } = await runFlow(checkoutFlow.showConfirmation, {
      member: { sucursal: '7120', direccion: 'Calle Casa 10', latitude: 21, longitude: -101 },
      pageId: pages.confirmation,
      controls: { [pages.confirmation]: { tag: 'page' } },
      local: { CARRITO: lines.map((line) => ({ Total: line })) },
      endings: {
        getDataDB: ['successProcess', { latitude: '21.0', longitude: '-101.0' }],
        getDistance: ['success', { meters: 1000, kilometers: 1 }],
      },
    });
    const sums = { Subtotal, Envio, Total, IVA: '0', total_conekta: Total };
    expect(page).toMatchObject({ ...sums, direccion: 'Calle Casa 10' });
    expect(loader).toBe(false);
  },
);

test('recalculating the totals also updates the address that the order will go to', async () => {
  const now = { direccion: 'Calle Casa 10', latitude: 21, longitude: -101 };
  const { page } = await runFlow([run(checkoutFlow.SUM_UP)], {
    member: { sucursal: '7120', ...now },
    page: { socio: { direccion: 'Calle Faro 10', latitude: 20, longitude: -100 } },
    local: { CARRITO: [{ Total: 300 }] },
    endings: { getDataDB: ['unanswered'] },
  });
  expect(page.socio).toMatchObject(now);
});

test.each([
  ['total until the delivery cost is known', ['unanswered'], { Total: '' }],
  ['old delivery cost if there is no new one', ['errorProcess'], { Envio: '', Total: 300 }],
] as const)('after a change of the cart, the page has no %s', async (_, getDataDB, sums) => {
  const { page } = await runFlow(showSummary, {
    member: { sucursal: '7120', latitude: 21, longitude: -101 },
    pageId: pages.checkout,
    controls: { [pages.checkout]: { tag: 'page' } },
    page: { Subtotal: 40, Envio: '55', Total: 95 },
    local: { CARRITO: [{ Total: 300 }] },
    endings: { getDataDB },
  });
  expect(page).toMatchObject({ Subtotal: 300, ...sums });
});
