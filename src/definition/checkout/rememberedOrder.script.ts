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
  /** The one that the database has. */
  order: Order & { Productos?: Cart };
  cart: Cart;
  /** What the new one would have of an order. */
  fields: Order;
  now: number;
}

/** Nobody changes what has a driver either, though the store may not have accepted it yet. */
const isBegun = (order: Order) =>
  order.Status === 'Solicitud'
    ? Boolean(order['Repartidor id'])
    : ['En proceso', 'En ruta'].includes(String(order.Status));

/**
 * A second try for the same things at the same price to the same place follows within minutes. Later
 * the shopper wants them once more.
 */
export function compareOrders({ order, cart, fields, now }: Args) {
  const time = Number(order['Time pedido']);
  const age = Math.abs(now - time);
  const isSame =
    age < 10 * MINUTE &&
    textOfLines(order.Productos) === textOfLines(cart) &&
    Object.entries(fields).every(
      // who has chosen pickup and dropped it has a false where others have nothing
      ([name, value]) => String(order[name as OrderMember] || '') === String(value || ''),
    );
  if (isSame && isBegun(order)) return ['begun'] as const;
  // the database takes no correction that is older, and the phone's clock can have been set back
  if (isSame && order.Status === 'Solicitud') return ['same', Math.max(now, time + 1)] as const;
  return [age < DAY ? 'other' : 'past'] as const;
}

/** The same for the same order alone, though nobody reads the order from it: a pair of 32-bit sums. */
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
 * A write leaves out what is missing, and an earlier try may have brought it: what she has taken back
 * since becomes an empty text.
 */
export function withTakenBack({ id, details = {}, before }: Sent & { before?: Sent }) {
  const sent = Object.keys((before?.id === id && before.details) || {});
  const given = Object.entries(details).filter(([, value]) => value);
  return Object.fromEntries([...sent.map((name) => [name, '']), ...given]) as Details;
}
