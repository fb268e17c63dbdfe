const ENDED = [
  'canceled',
  'charged_back',
  'declined',
  'expired',
  'partially_refunded',
  'refunded',
  'voided',
];

interface Order {
  payment_status?: string;
  /** Set while the bank waits for its customer. */
  next_action?: object | null;
}

/** What the card service tells of an order. A state that we do not know may still end in a payment. */
export function stateOfPayment({ order }: { order: Order }) {
  const status = String(order.payment_status);
  if (status === 'paid') return ['paid'] as const;
  if (ENDED.includes(status)) return ['ended'] as const;
  return [order.next_action ? 'unconfirmed' : 'notPaid'] as const;
}
