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
const isRefusal = (type: string | undefined) => REFUSALS.includes(String(type));

/** Whether the service has refused to begin a payment, or has a fault. */
export const readRefusal = ({ type }: { type: string | undefined }) =>
  [isRefusal(type) ? 'refused' : 'faulty'] as const;

/** The bank can take a while after the app has stopped waiting, but a minute at most. */
const isAtBank = (since: number, now: number) => Math.abs(now - since) < 60_000;

interface Failure {
  type: string | undefined;
  /** The time of the try before, if there was one. */
  since: number | undefined;
  /** Those of the order, with their times in seconds. */
  charges: { created_at: number }[] | null | undefined;
  now: number;
}

/**
 * What an error of the card service says of a charge that is not paid. It makes no second one beside
 * one that is open, and what the bank has left open waits for its customer. The open one can be of
 * this very try: phones send a request once more when its connection breaks.
 */
export function readFailure({ type, since, charges, now }: Failure) {
  if (isRefusal(type)) return ['refused'] as const;
  if (type !== 'precondition_required_error' || !since) return ['unsure'] as const;
  const times = [...(charges ?? []).map(({ created_at }) => created_at * 1000), since];
  const time = times.find((one) => isAtBank(one, now));
  return time ? (['open', time] as const) : (['unconfirmed'] as const);
}

interface Payments {
  earlier: { metodo: string; total: number | string; desde: number };
  method: string;
  total: number | string;
  now: number;
}

/** The same payment is made once, however often it is asked for; any other would come on top. */
export function comparePayments({ earlier, method, total, now }: Payments) {
  const isSame = earlier.metodo === method && Number(earlier.total) === Number(total);
  if (isSame) return ['same'] as const;
  return [isAtBank(earlier.desde, now) ? 'underWay' : 'other'] as const;
}
