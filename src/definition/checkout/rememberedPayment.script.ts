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
  /** Set while the bank waits for the shopper to confirm the payment. */
  next_action?: object | null;
}

/**
 * Reads the state of an order at the card service. Unknown states count as `undecided`, because
 * they may still end in a payment. A response that is not an order, such as the web page of a proxy,
 * counts as `unanswered`.
 */
export function stateOfPayment({ order }: { order: Order | string | null }) {
  if (!order || typeof order === 'string') return ['unanswered'] as const;
  const status = String(order.payment_status);
  if (status === 'paid') return ['paid'] as const;
  if (ENDED.includes(status)) return ['ended'] as const;
  return [order.next_action ? 'unconfirmed' : 'undecided'] as const;
}

/** Types of errors that mean that the card or the order was refused. All others leave that open. */
const REFUSALS = ['parameter_validation_error', 'processing_error', 'resource_not_found_error'];
const isRefusal = (type: string | undefined) => REFUSALS.includes(String(type));

/** Tells whether the service refused to create an order or had a failure of its own. */
export const readRefusal = ({ type }: { type: string | undefined }) =>
  [isRefusal(type) ? 'refused' : 'faulty'] as const;

/** The bank may complete a charge after the app has timed out, but within a minute at most. */
const isAtBank = (since: number, now: number) => Math.abs(now - since) < 60_000;

interface Charge {
  id: string;
  /** In seconds, by the clock of the card service. */
  created_at: number;
}
interface Failure {
  type: string | undefined;
  /** The start time of the previous attempt, if there was one. */
  since: number | undefined;
  charges: Charge[] | null | undefined;
  /** The charges that the order had before this attempt. */
  earlier: Charge[] | null | undefined;
  now: number;
}

/**
 * Interprets the error of a charge that is not paid. `precondition_required_error` means that the
 * order already has a pending charge: from an earlier attempt, or because the phone has repeated
 * this request after a broken connection. After a minute, a pending charge is waiting for the
 * shopper to confirm it. A charge of this attempt counts as created now, because the clocks of phone
 * and service may differ.
 */
export function readFailure({ type, since, charges, earlier, now }: Failure) {
  if (isRefusal(type)) return ['refused'] as const;
  if (type !== 'precondition_required_error' || !since) return ['unsure'] as const;
  const isEarlier = (charge: Charge) => earlier?.some(({ id }) => id === charge.id);
  const timeOf = (charge: Charge) => (isEarlier(charge) ? charge.created_at * 1000 : now);
  const times = [since, ...(charges ?? []).map(timeOf)];
  const recent = times.filter((time) => isAtBank(time, now));
  return recent.length > 0 ? (['open', Math.max(...recent)] as const) : (['unconfirmed'] as const);
}

interface Payments {
  earlier: { metodo: string; total: number | string; desde: number };
  method: string;
  total: number | string;
  now: number;
}

/**
 * Compares a payment with the remembered one. The same method and total is a retry, which cannot
 * charge the card twice. Any other payment would come on top, so it has to wait while the first may
 * be pending (`underWay`).
 */
export function comparePayments({ earlier, method, total, now }: Payments) {
  const isSame = earlier.metodo === method && Number(earlier.total) === Number(total);
  if (isSame) return ['same'] as const;
  return [isAtBank(earlier.desde, now) ? 'underWay' : 'other'] as const;
}
