/**
 * Simulates shoppers who retry orders on a bad connection, where requests and responses get lost or
 * arrive late. In the end nobody may have ordered or paid twice.
 */

import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import { chooseColumns } from '../catalogue/branchColumns';
import { controls } from '../controlIds';
import { literal } from '../dsl';

import { confirmOrder } from './placement';

type Inputs = Record<string, unknown>;
type Answer = readonly [list: string, output?: unknown];
type Services = Record<string, (inputs: Inputs) => Answer>;

/** Random numbers from 0 to 1, which are the same for the same seed. */
function buildRandom(seed: number) {
  let state = seed;
  return () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
}
type Random = ReturnType<typeof buildRandom>;

/** A connection that loses requests and responses. If `isLate`, some requests arrive later. */
function buildLine(random: Random, isLate = true) {
  let late: (() => unknown)[] = [];
  const deliver = (isDue: () => boolean) => {
    const due = late.filter(isDue);
    late = late.filter((request) => !due.includes(request));
    due.forEach((request) => request());
  };
  const send = (lost: Answer, request: () => Answer) => {
    deliver(() => random() < 0.2);
    const fate = random();
    if (fate < 0.2 && isLate) late.push(request);
    else if (fate < 0.3) request();
    return fate < 0.4 ? lost : request();
  };
  return { send, deliver };
}
type Line = ReturnType<typeof buildLine>;

const unanswered: Answer = ['error', {}];
const refuse = (type: string): Answer => ['error', { type, details: [{ message: type }] }];

/** How the card service handles a charge that reaches it. */
type Fate = 'paid' | 'refused' | 'declined' | 'unconfirmed' | 'under way' | 'faulty';

const customer = {
  phone: '5512345678',
  payment_sources: { data: [{ id: 'visa' }, { id: 'mastercard' }] },
};
interface CardOrder {
  state: 'open' | 'paid' | 'declined' | 'unconfirmed' | 'under way';
}

/** A card service that charges each order at most once, whatever it responds. */
function buildCardService({ send }: Line, fateOf: (card: string) => Fate) {
  const orders: CardOrder[] = [];
  const begin = (order: CardOrder, fate: Fate): Answer => {
    if (order.state !== 'open' && order.state !== 'declined') {
      return refuse('precondition_required_error');
    }
    if (fate === 'refused') return refuse('processing_error');
    // the service can also fail after it has charged the card
    order.state = fate === 'faulty' ? 'paid' : fate;
    if (fate === 'faulty') return refuse('api_error');
    if (fate === 'under way') return unanswered;
    const status = fate === 'unconfirmed' ? 'pending_payment' : fate;
    return ['success', { data: { id: 'charge', status } }];
  };
  const services: Services = {
    'Obtener un cliente': () => ['success', { data: customer }],
    'Crear un checkout': () =>
      send(unanswered, () => [
        'success',
        { data: { id: String(orders.push({ state: 'open' }) - 1) } },
      ]),
    'Crear Cargo': ({ 'Id Orden': id, 'Id Tarjeta': card }) =>
      send(unanswered, () => begin(orders[Number(id)]!, fateOf(String(card)))),
    'Obtener una orden': ({ 'Id Orden': id }) =>
      send(unanswered, () => {
        const { state } = orders[Number(id)]!;
        const payment_status = state === 'paid' || state === 'declined' ? state : 'pending_payment';
        const next_action = state === 'unconfirmed' ? { type: 'redirect_to_url' } : null;
        return ['success', { data: { payment_status, next_action } }];
      }),
  };
  const countPaid = () => orders.filter(({ state }) => state === 'paid').length;
  /** Lets the bank complete all pending charges. */
  const finish = () =>
    orders.forEach((order) => {
      if (order.state === 'under way') order.state = 'paid';
    });
  return { services, countPaid, finish };
}

/** The store's database, behind a bad connection. */
function buildStore({ send }: Line) {
  const orders: Record<string, Inputs> = {};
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
        const named = Object.entries(order).filter(([, value]) => value !== undefined);
        const after = { ...orders[id], ...Object.fromEntries(named) };
        // the database rejects an attempt that arrives after a newer one
        if (Number(after['Time pedido']) < Number(orders[id]?.['Time pedido'])) {
          return ['errorProcess'];
        }
        orders[id] = after;
        return ['sucessProcess'];
      });
    },
  };
  return { orders, services };
}

interface Try {
  brand: string;
  /** The notes that the shopper types before she confirms. */
  words?: { Comentarios?: string; Notas?: string; direccionNotas?: string };
  /** The previous attempt. Its `app` is empty if the app has been restarted since. */
  before?: Awaited<ReturnType<typeof runFlow>>;
  local?: object;
  services: Services;
}

const SENT = 'contenido del pedido enviado';
const milk = { Codigo: 'milk', Unidad: 'PZ', Cantidad: 1, Total: 20 };

/** Simulates one press on "Confirmar". */
function confirm({ brand, words = {}, before, local, services }: Try) {
  const { Comentarios, Notas, direccionNotas } = words;
  return runFlow(
    [
      setAppValue({ key: SENT, value: literal(before?.app[SENT]) }),
      setAppValue({ key: 'sucursal', value: '7120' }),
      ...chooseColumns,
      ...confirmOrder,
    ],
    {
      member: { conektaID: 'cus_1' },
      phone: '5512345678',
      page: {
        ...{ Subtotal: 20, Envio: '55', Total: 75 },
        socio: { brand, 'pago default': brand, direccionNotas },
      },
      controls: { [controls.confirmation.notes]: { value: Notas } },
      endings: { getAppUsers: ['errorProcess'] },
      local: { ...(before?.local ?? local), CARRITO: { milk: { ...milk, Comentarios } } },
      services,
    },
  );
}
const isOver = ({ local }: Awaited<ReturnType<typeof runFlow>>) =>
  !(local as { CARRITO?: object }).CARRITO;

/**
 * Confirms until the app learns that the order has arrived. Before each attempt the shopper changes
 * her notes, and may restart the app: the notes are then empty, and she types them again. Returns
 * the remaining local data and her last notes.
 */
async function order(
  brand: string,
  { random, services, local }: Omit<Try, 'brand'> & { random: Random },
) {
  let before: Try['before'];
  let isSameRun = true;
  for (let press = 1; press < 99; press++) {
    const write = (mayBeEmpty: boolean) => (mayBeEmpty && random() < 0.4 ? '' : `${press}`);
    isSameRun &&= random() < 0.8;
    const words = {
      Comentarios: write(true),
      Notas: write(isSameRun),
      direccionNotas: write(isSameRun),
    };
    const last = before && !isSameRun ? { ...before, app: {} } : before;
    before = await confirm({ brand, words, before: last, local, services });
    if (isOver(before)) return { local: before.local, words };
  }
  throw new Error('The order never arrived');
}

test.each([
  ['efectivo', 0],
  ['visa', 2],
])('two retried orders arrive once each, with the latest notes: %s', async (brand, paid) => {
  for (let seed = 1; seed <= 20; seed++) {
    const random = buildRandom(seed);
    const line = buildLine(random);
    const store = buildStore(line);
    const cards = buildCardService(line, () => 'paid');
    const services = { ...store.services, ...cards.services };
    const first = await order(brand, { random, services });
    const second = await order(brand, { random, services, local: first.local as object });
    line.deliver(() => true);
    const written = Object.values(store.orders).map(({ Productos, Notas, direccionNotas }) => ({
      Comentarios: (Productos as { milk: typeof first.words }).milk.Comentarios,
      Notas: Notas ?? '',
      direccionNotas: direccionNotas ?? '',
    }));
    expect({ seed, written, paid: cards.countPaid() }).toEqual({
      seed,
      written: [first.words, second.words],
      paid,
    });
  }
});

/** In ms. By then late requests have arrived, and the bank has completed pending charges. */
const MINUTE = 61_000;

/** Tries random payment methods. After a warning, keeps to the method of the earlier payment. */
async function pay(methods: string[], random: Random, services: Services, wait: () => void) {
  let before: Try['before'];
  let isWarned = false;
  for (let press = 1; press < 99; press++) {
    const kept = (before?.local as Kept | undefined)?.['pago liquidado']?.member?.metodo;
    const brand = (isWarned && kept) || methods[Math.floor(random() * methods.length)]!;
    before = await confirm({ brand, before, services });
    const told = before.noticed.join();
    if (isOver(before) || told.includes('sí llegó')) return;
    isWarned ||= told.includes('Quizá ya pagaste');
    if (random() < 0.5) wait();
  }
  throw new Error('The order never arrived');
}
interface Kept {
  'pago liquidado'?: { member?: { metodo?: string } };
}

test('whatever the card service responds, there is one order, charged once by card or paid in cash', async () => {
  const fates: Fate[] = ['paid', 'refused', 'declined', 'unconfirmed', 'under way', 'faulty'];
  const clock = jest.spyOn(Date, 'now');
  for (let seed = 1; seed <= 100; seed++) {
    const random = buildRandom(seed);
    const fateOf = { visa: fates[seed % 6]!, mastercard: fates[Math.floor(seed / 6) % 6]! };
    const line = buildLine(random);
    const cards = buildCardService(line, (card) => fateOf[card as keyof typeof fateOf]);
    const store = buildStore(buildLine(random, false));
    let now = 1_800_000_000_000;
    clock.mockImplementation(() => ++now);
    const wait = () => {
      line.deliver(() => true);
      cards.finish();
      now += MINUTE;
    };
    await pay(
      ['visa', 'mastercard', 'efectivo'],
      random,
      { ...store.services, ...cards.services },
      wait,
    );
    wait();
    const orders = Object.values(store.orders);
    const paid = orders.filter(({ Pago }) => Pago !== 'efectivo').length;
    expect({ seed, fateOf, orders: orders.length, charges: cards.countPaid() }).toEqual({
      seed,
      fateOf,
      orders: 1,
      charges: paid,
    });
  }
  clock.mockRestore();
});
