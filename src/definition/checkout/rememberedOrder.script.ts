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

/**
 * A second try for the same things at the same price to the same place follows within minutes, and
 * the store has not begun yet. Later the shopper wants them once more.
 */
export function compareOrders({ order, cart, fields, now }: Args) {
  const isSame =
    textOfLines(order.Productos) === textOfLines(cart) &&
    Object.entries(fields).every(
      // who has chosen pickup and dropped it has a false where others have nothing
      ([name, value]) => String(order[name as OrderMember] || '') === String(value || ''),
    );
  const age = Math.abs(now - Number(order['Time pedido']));
  if (isSame && order.Status === 'Solicitud' && age < 10 * MINUTE) return ['same'] as const;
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
