import { runFlow } from '../../../test/runFlow';
import { chooseColumns } from '../catalogue/branchColumns';
import { setAppValue } from '../kinds';

import { confirmOrder } from './placement';

type Inputs = Record<string, unknown>;
type Answer = readonly [list: string, output?: unknown];
type Services = Record<string, (inputs: Inputs) => Answer>;

/** Numbers from 0 to 1, the same ones for the same seed. */
function buildRandom(seed: number) {
  let state = seed;
  return () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
}

/** Loses what is asked or answered; some of what the app has given up arrives later. */
function buildLine(random: () => number) {
  let late: (() => unknown)[] = [];
  const deliver = (isDue: () => boolean) => {
    const due = late.filter(isDue);
    late = late.filter((request) => !due.includes(request));
    due.forEach((request) => request());
  };
  const send = (lost: Answer, request: () => Answer) => {
    deliver(() => random() < 0.2);
    const fate = random();
    if (fate < 0.2) late.push(request);
    else if (fate < 0.3) request();
    return fate < 0.4 ? lost : request();
  };
  return { send, deliver };
}

/** The database and the card service at the other end of the line. */
function buildStore({ send }: ReturnType<typeof buildLine>) {
  const orders: Record<string, Inputs> = {};
  /** Whether each of them has been paid. */
  const charges: boolean[] = [];
  const unanswered: Answer = ['error', {}];
  const services: Services = {
    getDataDB({ pathOnDb }) {
      const [collection, id = ''] = pathOnDb as string[];
      return collection === 'Pedidos'
        ? send(['errorProcess'], () => (orders[id] ? ['successProcess', orders[id]] : ['onNoData']))
        : ['successProcess', { PRECIO_7120: 20, EXISTENCIA_7120: 9 }];
    },
    setDataDB({ updates }) {
      const [[collection, id, order]] = updates as [[string, string, Inputs]];
      if (collection !== 'Pedidos') return ['sucessProcess'];
      return send(['errorProcess'], () => {
        const after = { ...orders[id], ...order };
        // the database refuses a try that comes behind a later one
        if (Number(after['Time pedido']) < Number(orders[id]?.['Time pedido'])) {
          return ['errorProcess'];
        }
        orders[id] = after;
        return ['sucessProcess'];
      });
    },
    'Obtener un cliente': () => ['success', { data: { phone: '5512345678' } }],
    'Crear un checkout': () =>
      send(unanswered, () => ['success', { data: { id: String(charges.push(false) - 1) } }]),
    'Crear Cargo': ({ 'Id Orden': id }) =>
      send(unanswered, () => {
        if (charges[Number(id)]) return ['error', { details: ['It is paid'] }];
        charges[Number(id)] = true;
        return ['success', { data: { id: 'charge' } }];
      }),
    'Obtener una orden': ({ 'Id Orden': id }) =>
      send(unanswered, () => {
        const payment_status = charges[Number(id)] ? 'paid' : 'pending_payment';
        return ['success', { data: { payment_status } }];
      }),
  };
  return { orders, charges, services };
}

/**
 * Confirms until the app hears that the order has arrived; before each try she starts the app anew and
 * says otherwise how she wants her milk. Gives what is left on the device, and her last word.
 */
async function order(brand: string, services: Services, remembered: Inputs = {}) {
  const milk = { Codigo: 'milk', Unidad: 'PZ', Cantidad: 1, Total: 20 };
  let local: Inputs = { ...remembered, CARRITO: {} };
  let Comentarios = '';
  for (let press = 1; local.CARRITO && press < 99; press++) {
    Comentarios = `${press}`;
    const run = await runFlow(
      [setAppValue({ key: 'sucursal', value: '7120' }), ...chooseColumns, ...confirmOrder],
      {
        member: { conektaID: 'cus_1' },
        phone: '5512345678',
        page: { Subtotal: 20, Envio: '55', Total: 75, socio: { brand } },
        endings: { getAppUsers: ['errorProcess'] },
        local: { ...local, CARRITO: { milk: { ...milk, Comentarios } } },
        services,
      },
    );
    local = run.local as Inputs;
  }
  return { local, Comentarios };
}

test.each([
  ['efectivo', 0],
  ['visa', 2],
])('two orders on a bad line are two orders, each as last confirmed: %s', async (brand, paid) => {
  for (let seed = 1; seed <= 20; seed++) {
    const line = buildLine(buildRandom(seed));
    const { orders, charges, services } = buildStore(line);
    const first = await order(brand, services);
    const second = await order(brand, services, first.local);
    line.deliver(() => true);
    const milks = Object.values(orders).map(({ Productos }) => (Productos as Inputs).milk);
    expect({ seed, milks, paid: charges.filter(Boolean).length }).toMatchObject({
      seed,
      milks: [first, second].map(({ Comentarios }) => ({ Comentarios })),
      paid,
    });
  }
});
