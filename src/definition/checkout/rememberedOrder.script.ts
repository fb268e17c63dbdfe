import type { Cart } from '../cart/line';

import type { OrderMember } from './orderRecord';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const textOfLines = (lines: Cart | undefined) =>
  Object.entries(lines ?? {})
    .map(([key, { Cantidad, Total }]) => [key, Cantidad, Total].join(':'))
    .sort()
    .join();

type Order = Partial<Record<OrderMember, unknown>>;
interface Args {
  /** The earlier order, as the database has it. */
  order: Order & { Productos?: Cart };
  cart: Cart;
  /** Other values of the new order, which have to be equal in a retry. */
  fields: Order;
  now: number;
}

/** An order with a driver can no longer be changed, even if the store has not accepted it yet. */
const isBegun = (order: Order) =>
  order.Status === 'Solicitud'
    ? Boolean(order['Repartidor id'])
    : ['En proceso', 'En ruta'].includes(String(order.Status));

/**
 * Compares an earlier order with the one that the shopper confirms now. The same content within ten
 * minutes is a retry, unless the earlier order was completed or cancelled. Returns:
 * - `same` for a retry whose order can still be changed
 * - `begun` for a retry whose order can no longer be changed
 * - `other` if the shopper places another order
 * - `past` if the earlier order is over a day old, so that it no longer matters
 */
export function compareOrders({ order, cart, fields, now }: Args) {
  const time = Number(order['Time pedido']);
  const age = Math.abs(now - time);
  const isSame =
    age < 10 * MINUTE &&
    textOfLines(order.Productos) === textOfLines(cart) &&
    Object.entries(fields).every(
      // delivery is stored as `recogerTienda: false` or without that value
      ([name, value]) => String(order[name as OrderMember] || '') === String(value || ''),
    );
  if (isSame && isBegun(order)) return ['begun'] as const;
  // the new time has to be later than the stored one, even if the phone's clock was set back: the
  // database rejects changes with an older time
  if (isSame && order.Status === 'Solicitud') return ['same', Math.max(now, time + 1)] as const;
  return [age < DAY ? 'other' : 'past'] as const;
}

/** Returns a hash that tells orders apart without revealing them: two 32-bit numbers. */
export function markOf({ content }: { content: { cart?: Cart } }) {
  const { cart, ...others } = content;
  let [one, other] = [1, 2];
  for (const sign of textOfLines(cart) + JSON.stringify(others, (_, value) => value || undefined)) {
    const code = sign.codePointAt(0) ?? 0;
    one = Math.imul(one ^ code, 2654435761);
    other = Math.imul(other ^ code, 1597334677);
  }
  return `${one} ${other}`;
}

type Details = Record<string, unknown>;
interface Sent {
  id: string;
  details?: Details;
}

/**
 * Prepares the details of an order for a write. Leaves out empty details, with one exception: if
 * the previous attempt has sent a value and the shopper has deleted it since, an empty text has to
 * overwrite that value.
 */
export function replaceRemoved({ id, details = {}, before }: Sent & { before?: Sent }) {
  const sent = Object.keys((before?.id === id && before.details) || {});
  const given = Object.entries(details).filter(([, value]) => value);
  return Object.fromEntries([...sent.map((name) => [name, '']), ...given]) as Details;
}
