/**
 * Simulates shoppers who retry orders on a bad connection, where requests and responses get lost,
 * arrive late or arrive twice. In the end nobody may have ordered or paid twice.
 */

import { buildConnection, buildRandom, type Random } from '../../../test/badConnection';
import { runFlow } from '../../../test/runFlow';
import {
  buildCardService,
  buildStore,
  CHARGE_FATES,
  type ChargeFate,
  type Services,
} from '../../../test/simulatedServices';
import { setAppValue } from '../builtInFunctions';
import { chooseColumns } from '../catalogue/branchColumns';
import { controls } from '../controlIds';
import { literal } from '../dsl';

import { confirmOrder } from './placement';

type Outcome = Awaited<ReturnType<typeof runFlow>>;
interface LocalData {
  CARRITO?: object;
  'pago liquidado'?: { member?: { metodo?: string } };
}
const localDataOf = (outcome?: Outcome) => (outcome?.local ?? {}) as LocalData;

/** The notes on the product, on the order and on the address. */
interface Notes {
  Comentarios: string;
  Notas: string;
  direccionNotas: string;
}

interface Attempt {
  method: string;
  notes?: Partial<Notes>;
  local?: object;
  /** The values of `setAppValue` after the previous attempt. A restart of the app clears them. */
  appValues?: Record<string, unknown>;
  services: Services;
}

const product = { PRECIO_7120: 20, EXISTENCIA_7120: 9 };
const milk = { Codigo: 'milk', Unidad: 'PZ', Cantidad: 1, Total: 20 };
const SENT = 'contenido del pedido enviado';

/** Simulates one press on "Confirmar". */
function confirm({ method, notes = {}, local, appValues = {}, services }: Attempt) {
  const { Comentarios, Notas, direccionNotas } = notes;
  return runFlow(
    [
      setAppValue({ key: SENT, value: literal(appValues[SENT]) }),
      setAppValue({ key: 'sucursal', value: '7120' }),
      ...chooseColumns,
      ...confirmOrder,
    ],
    {
      member: { conektaID: 'cus_1' },
      phone: '5512345678',
      page: {
        ...{ Subtotal: 20, Envio: '55', Total: 75 },
        socio: { brand: method, 'pago default': method, direccionNotas },
      },
      controls: { [controls.confirmation.notes]: { value: Notas } },
      endings: { getAppUsers: ['errorProcess'] },
      local: { ...local, CARRITO: { milk: { ...milk, Comentarios } } },
      services,
    },
  );
}

/** The app empties the cart once it knows that the order has reached the store's database. */
const hasArrived = (outcome: Outcome) => !localDataOf(outcome).CARRITO;
const MOST_ATTEMPTS = 99;

// ---------- notes

/**
 * Confirms with new notes again and again, until the app learns that the order has reached the
 * store's database. The shopper may restart the app in between, and then types all notes again.
 */
async function orderWithNotes({
  random,
  ...attempt
}: Attempt & { random: Random }): Promise<{ notes: Notes; local: object }> {
  let { local, appValues } = attempt;
  let hasRestarted = false;
  for (let count = 1; count < MOST_ATTEMPTS; count++) {
    const write = (mayBeEmpty: boolean) => (mayBeEmpty && random() < 0.4 ? '' : String(count));
    hasRestarted ||= random() >= 0.8;
    const notes = {
      Comentarios: write(true),
      Notas: write(!hasRestarted),
      direccionNotas: write(!hasRestarted),
    };
    const outcome = await confirm({
      ...attempt,
      notes,
      local,
      appValues: hasRestarted ? {} : appValues,
    });
    ({ app: appValues } = outcome);
    local = localDataOf(outcome);
    if (hasArrived(outcome)) return { notes, local };
  }
  throw new Error('The order never arrived');
}

test.each([
  ['efectivo', 0],
  ['visa', 2],
])('two retried orders arrive once each, with the latest notes: %s', async (method, paid) => {
  for (let seed = 1; seed <= 20; seed++) {
    const random = buildRandom(seed);
    const connection = buildConnection(random);
    const store = buildStore(connection, product);
    const cards = buildCardService(connection, () => 'paid');
    const attempt = { method, random, services: { ...store.services, ...cards.services } };
    const first = await orderWithNotes(attempt);
    const second = await orderWithNotes({ ...attempt, local: first.local });
    connection.deliverAll();
    const written = Object.values(store.orders).map(({ Productos, Notas, direccionNotas }) => ({
      Comentarios: (Productos as { milk: Notes }).milk.Comentarios,
      Notas: Notas ?? '',
      direccionNotas: direccionNotas ?? '',
    }));
    expect({ seed, written, paid: cards.countPaid() }).toEqual({
      seed,
      written: [first.notes, second.notes],
      paid,
    });
  }
});

// ---------- payments

/**
 * Confirms with random payment methods until the order has reached the store's database. Once the
 * shopper is warned that she may pay twice, she keeps to the method of the earlier payment.
 */
async function payByAnyMethod(random: Random, services: Services, wait: () => void) {
  const methods = ['visa', 'mastercard', 'efectivo'];
  let outcome: Outcome | undefined;
  let isWarned = false;
  for (let count = 1; count < MOST_ATTEMPTS; count++) {
    const earlierMethod = localDataOf(outcome)['pago liquidado']?.member?.metodo;
    const method = (isWarned && earlierMethod) || methods[Math.floor(random() * methods.length)]!;
    const { app: appValues, local } = outcome ?? {};
    outcome = await confirm({ method, local: local as object, appValues, services });
    const messages = outcome.noticed.join();
    if (hasArrived(outcome) || messages.includes('sí llegó')) return;
    isWarned ||= messages.includes('Quizá ya pagaste');
    if (random() < 0.5) wait();
  }
  throw new Error('The order never arrived');
}

const MINUTE = 60_000;

test('whatever the card service responds, there is one order, charged once by card or paid in cash', async () => {
  const clock = jest.spyOn(Date, 'now');
  for (let seed = 1; seed <= 100; seed++) {
    const random = buildRandom(seed);
    const fateOf: Record<string, ChargeFate> = {
      visa: CHARGE_FATES[seed % 6]!,
      mastercard: CHARGE_FATES[Math.floor(seed / 6) % 6]!,
    };
    const connection = buildConnection(random);
    const cards = buildCardService(connection, (card) => fateOf[card]!);
    const store = buildStore(buildConnection(random, false), product);
    let now = 1_800_000_000_000;
    clock.mockImplementation(() => ++now);
    /**
     * Lets a minute pass, after which the bank has completed pending charges and late requests have
     * reached the card service.
     */
    const wait = () => {
      now += MINUTE + 1000;
      cards.completePendingCharges();
      connection.deliverAll();
    };
    await payByAnyMethod(random, { ...store.services, ...cards.services }, wait);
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
}, 120_000);
