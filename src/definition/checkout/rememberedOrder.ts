/**
 * Prevents duplicate orders. A write that seemed to fail can still reach the store's database
 * later, so the device remembers each order that it sends. The next attempt first looks for that
 * order in the database. If it is missing, a retry sends it under the same id, so that a late write
 * does not create a second order.
 *
 * The device remembers a sent order in three places:
 * - The local data has its id under `REMEMBERED_ORDER`. With it, the app can look for the order in
 *   the database, even after a restart.
 * - The local data has a hash of its content under `CONTENT`. It tells a retry from a new order.
 * - `setAppValue` keeps the whole content under `CONTENT` until the app closes. It tells which
 *   products to remove from the cart, and which notes the last attempt has sent.
 */

import { getDataDB, getDataLocal, setAppValue, setDataLocal } from '../builtInFunctions';
import {
  appValue,
  as,
  compute,
  dbPath,
  last,
  literal,
  newUuid,
  now,
  object,
  out,
  puts,
  result,
  returnValue,
  run,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { runCode } from '../scripts';
import { runScript, when } from '../steps';

import { compareOrders, markOf, replaceRemoved } from './rememberedOrder.script';
import { REMEMBERED_PAYMENT } from './rememberedPayment';
import type { ShownKey } from './shownMember';

/** Local data: the id of each member's sent order, as text that older releases can read. */
export const REMEMBERED_ORDER = 'pedido enviado';

const place = dbPath([REMEMBERED_ORDER, userId]);
/**
 * Key of the sent order's content in the local data and in the app values. The app values contain
 * the whole content until the app closes. The local data only has a hash, because other programs
 * can read the local data and the content includes the address.
 */
const CONTENT = 'contenido del pedido enviado';
const mark = (content: Value) => compute(runCode(markOf, { content }), returnValue(last()));
export const sentOrder = (at: 'id' | 'content.cart') => appValue(CONTENT, at);

/** Prepares `details` for a write of the order, see `replaceRemoved`. */
export const detailsToWrite = (order: Value, details: Value) =>
  runCode(replaceRemoved, { id: order, details, before: appValue(CONTENT) });

export const storeOrderLocally = (order: Value, content: Value, details?: Value): Steps => {
  const kept = object({ id: order, mark: mark(content) });
  return [
    setDataLocal({ updates: puts([REMEMBERED_ORDER, userId, order], [CONTENT, kept]) }),
    setAppValue({ key: CONTENT, value: object({ id: order, content, details }) }),
  ];
};

/**
 * Updates of the local data that forget a sent order and its payment. Write them all at once: a
 * payment that remained, for example, would count for the next order.
 */
export const forgetOrderUpdates = [
  [REMEMBERED_PAYMENT, userId],
  [REMEMBERED_ORDER, userId],
  [CONTENT],
].map((path) => [...path, literal(undefined)]);
const forgetOrder = setDataLocal({ updates: puts(...forgetOrderUpdates) });

/**
 * Runs `found` if the device remembers a sent order, whose id is `out('sent')`. Ignores data that
 * another release stored in another format.
 */
export const ifOrderRemembered = (found: Steps, none?: Step) => {
  const again = none && [run(none)];
  return as(
    'sent',
    getDataLocal(
      { pathOnLS: place },
      {
        onNoData: none && [none],
        errorProcess: again,
        successProcess: [
          runScript(
            `
const isReadable = typeof args.sent === 'string';
corvane.fn.callCallback(isReadable ? 'readable' : 'unreadable');`,
            { sent: result() },
            { readable: found, unreadable: again ?? [] },
          ),
        ],
      },
    ),
  );
};

/**
 * Runs `then` if the device still remembers this order. Another tab may have cleaned up and
 * forgotten it meanwhile.
 */
export const ifStillRemembered = (order: Value, then: Steps, otherwise: Steps) =>
  getDataLocal(
    { pathOnLS: place },
    {
      successProcess: [when(result(), '==', order, then, otherwise)],
      onNoData: otherwise,
      errorProcess: otherwise,
    },
  );

const stored = (pathOnLS: Value) =>
  compute(
    getDataLocal(
      { pathOnLS },
      {
        successProcess: [returnValue(result())],
        onNoData: [returnValue()],
        errorProcess: [returnValue()],
      },
    ),
  );

/**
 * Returns the id for a write of the order. A retry gets the id of the previous attempt, even after
 * a restart or in another tab.
 */
export const orderIdFor = (content: Value) =>
  runScript(
    `
const { sent, before = {}, mark, id } = args;
return mark && before.mark === mark && before.id === sent ? sent : id;`,
    {
      sent: stored(place),
      before: stored(dbPath([CONTENT])),
      mark: mark(content),
      id: newUuid,
    },
  );

/** The branch that prepares an order, and the address that it goes to. */
export const placeOf = (member: (key: ShownKey) => Value) => ({
  'Negocio id': member('sucursal'),
  Direccion: member('direccion'),
  latitude: member('latitude'),
  longitude: member('longitude'),
  recogerTienda: member('recogerTienda'),
});

interface Attempt {
  cart: Value;
  total: Value;
  member: (key: ShownKey) => Value;
  /**
   * The database has the order from an earlier attempt. Write changes to it with `time`, because
   * the database rejects changes with an older time than the stored one.
   */
  arrived: (order: Value, time: Value) => Steps;
  /** The database has the order from an earlier attempt, and it can no longer be changed. */
  begun: (order: Value) => Steps;
  /**
   * Runs if no order is remembered, if it is not in the database, or if it is over a day old. Needs
   * a fixed id, because several callbacks run it.
   */
  missing: Step;
  /** The database has a different earlier order, of which the shopper may not know. */
  otherArrived: Steps;
  failed: Steps;
}

const compareWithSent = (
  { cart, total, member }: Attempt,
  callbacks: Record<'same' | 'begun' | 'other' | 'past', Steps>,
) =>
  runCode(
    compareOrders,
    {
      order: result(),
      cart,
      now,
      fields: object({
        Total: total,
        Pago: member('brand'),
        ...placeOf(member),
      }),
    },
    callbacks,
  );

export const findRememberedOrder = (attempt: Attempt) => {
  const missing = run(attempt.missing);
  const lookForOrder = getDataDB(
    { pathOnDb: dbPath(['Pedidos', out('sent')]) },
    {
      onNoData: [missing],
      errorProcess: attempt.failed,
      successProcess: [
        compareWithSent(attempt, {
          same: attempt.arrived(out('sent'), result()),
          begun: attempt.begun(out('sent')),
          // forgets the earlier order and its payment, which must not pay for the new one
          other: [forgetOrder, ...attempt.otherArrived],
          past: [forgetOrder, missing],
        }),
      ],
    },
  );
  return ifOrderRemembered([lookForOrder], attempt.missing);
};
