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

/** Types of errors that tell of the card or the order. All others are the service's own faults. */
const REFUSALS = ['parameter_validation_error', 'processing_error', 'resource_not_found_error'];

interface Failure {
  type: string | undefined;
  /** The time of the try before, if there was one. */
  since?: number;
  now?: number;
}

/**
 * What an error of the card service says of a charge that is not paid. It makes no second one beside
 * one that is open: the bank needs a minute for that at most, then it waits for its customer.
 */
export function readFailure({ type = '', since = NaN, now = NaN }: Failure) {
  if (REFUSALS.includes(type)) return ['refused'] as const;
  if (type !== 'precondition_required_error' || !since) return ['unsure'] as const;
  return [Math.abs(now - since) > 60_000 ? 'unconfirmed' : 'open'] as const;
}
