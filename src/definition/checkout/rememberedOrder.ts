import {
  app,
  as,
  compute,
  dbPath,
  give,
  last,
  literal,
  newUuid,
  now,
  object,
  out,
  puts,
  result,
  run,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { getDataDB, getDataLocal, setAppValue, setDataLocal } from '../kinds';
import { runCode } from '../scripts';
import { runScript, when } from '../steps';

import { compareOrders, markOf, withTakenBack } from './rememberedOrder.script';
import { KEPT } from './rememberedPayment';
import type { ShownKey } from './shownMember';

/**
 * The id of the order on its way to the database, by member: the app can end before it hears of its
 * end. It stays a plain text, so that an older release, put back, still reads it.
 */
export const SENT = 'pedido enviado';

const place = dbPath([SENT, userId]);
/** Its id and what it holds, for what follows when it has arrived; on the device only a mark of it. */
const CONTENT = 'contenido del pedido enviado';
/** Other programs can read the device's data: an address does not lie there. */
const mark = (content: Value) => compute(runCode(markOf, { content }), give(last()));
export const sentNow = (at: 'id' | 'content.cart') => app(CONTENT, at);

/** For a write of the order: `details` without those that are empty, or taken back since the last try. */
export const detailsToWrite = (order: Value, details: Value) =>
  runCode(withTakenBack, { id: order, details, before: app(CONTENT) });

export const keepSent = (order: Value, content: Value, details?: Value): Steps => {
  const kept = object({ id: order, mark: mark(content) });
  return [
    setDataLocal({ updates: puts([SENT, userId, order], [CONTENT, kept]) }),
    setAppValue({ key: CONTENT, value: object({ id: order, content, details }) }),
  ];
};

/** Of an order that arrived, in one write: what stayed alone would pay or swallow the next one. */
export const forgotten = [[KEPT, userId], [SENT, userId], [CONTENT]].map((path) => [
  ...path,
  literal(undefined),
]);
const forgetOrder = setDataLocal({ updates: puts(...forgotten) });

/** `found` reads its id as `sent`. What another release wrote in a form of its own counts as none. */
export const ifSent = (found: Steps, none?: Step) => {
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

/** Whether it is still unheard of: another window may have settled it. */
export const whenSent = (order: Value, then: Steps, otherwise: Steps) =>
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
      { successProcess: [give(result())], onNoData: [give()], errorProcess: [give()] },
    ),
  );

/**
 * A write that was given up can still arrive, once the phone has left the tunnel. So an order that is
 * tried again keeps its id, and stays one, also when the app was started anew or in another window.
 */
export const idFor = (content: Value) =>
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

/** Where an order comes from and goes to. */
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
  /** An earlier attempt brought this very order to the database after all: `time` is behind its own. */
  arrived: (order: Value, time: Value) => Steps;
  /** The same, and the store is at work on it. */
  begun: (order: Value) => Steps;
  /** A record with an id: several ways lead to it. */
  missing: Step;
  /** Another one did: the shopper, who never heard of it, is about to place a second order. */
  otherArrived: Steps;
  failed: Steps;
}

const compareWithSent = (
  { cart, total, member }: Attempt,
  lists: Record<'same' | 'begun' | 'other' | 'past', Steps>,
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
    lists,
  );

export const findSent = (attempt: Attempt) => {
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
          // what was paid went into that order
          other: [forgetOrder, ...attempt.otherArrived],
          past: [forgetOrder, missing],
        }),
      ],
    },
  );
  return ifSent([lookForOrder], attempt.missing);
};
