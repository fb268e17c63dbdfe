const ENDED = [
  'canceled',
  'charged_back',
  'declined',
  'expired',
  'partially_refunded',
  'refunded',
  'voided',
];

interface PaymentOrder {
  payment_status?: string;
  /** Set while the bank waits for the shopper to confirm the payment. */
  next_action?: object | null;
}

/**
 * Returns the state of a payment order. Unknown states count as `undecided`, because they may still
 * end in a payment. Any other response, such as the error page of a proxy, counts as `unanswered`.
 */
export function stateOfPayment({ order }: { order: PaymentOrder | string | null }) {
  if (!order || typeof order === 'string') return ['unanswered'] as const;
  const status = String(order.payment_status);
  if (status === 'paid') return ['paid'] as const;
  if (ENDED.includes(status)) return ['ended'] as const;
  return [order.next_action ? 'unconfirmed' : 'undecided'] as const;
}

/**
 * Error types with which the card service refuses a card or a payment order. After any other error,
 * the outcome is unknown.
 */
const REFUSALS = ['parameter_validation_error', 'processing_error', 'resource_not_found_error'];
const isRefusal = (type: string | undefined) => REFUSALS.includes(String(type));

/** Tells whether the card service refused a new payment order (`refused`) or failed (`faulty`). */
export const readRefusal = ({ type }: { type: string | undefined }) =>
  [isRefusal(type) ? 'refused' : 'faulty'] as const;

interface PendingCharge {
  /** When the charge began, by the phone's clock. */
  desde: number;
  /** The number of charges that the card service has listed for the payment order so far. */
  cargos?: number;
}
interface Check {
  /** The charges that the card service lists for the payment order now. */
  charges: object[] | null | undefined;
  now: number;
}

/** The bank may complete a charge after the app has timed out, but within a minute at most. */
const isAtBank = ({ desde }: PendingCharge, now: number) => now - desde < 60_000;

/**
 * Returns when the pending charge began, and the number of charges. If the card service lists a new
 * charge, it counts as created now, because the request for it may have reached the service late.
 */
function updatePending({ desde, cargos = 0 }: PendingCharge, { charges, now }: Check) {
  const found = charges?.length ?? 0;
  if (found > cargos) return { desde: now, cargos: found };
  // limits the time to now, because the phone's clock may have been set back
  return { desde: Math.min(desde, now), cargos };
}

interface Failure extends Check {
  type: string | undefined;
  /** The remembered attempt to pay with the same payment order, if there was one. */
  earlier: PendingCharge | undefined;
}

/**
 * Interprets the error of a charge that is not paid. `precondition_required_error` means that the
 * payment order already has a pending charge: from an earlier attempt, or because the phone has
 * repeated the request after a broken connection. For up to a minute, the bank may still complete
 * the charge (`pending`). After that, it can only be waiting for the shopper to confirm the payment
 * (`unconfirmed`).
 */
export function readFailure({ type, earlier, charges, now }: Failure) {
  if (isRefusal(type)) return ['refused'] as const;
  const isEarlier = type === 'precondition_required_error' && earlier;
  const pending = updatePending(isEarlier ? earlier : { desde: now }, { charges, now });
  return isAtBank(pending, now) ? (['pending', pending] as const) : (['unconfirmed'] as const);
}

interface Payments extends Check {
  earlier: PendingCharge & { metodo: string; total: number | string };
  method: string;
  total: number | string;
}

/**
 * Compares the payment that the shopper wants to make now with the remembered one. With the same
 * method and total, it is a retry (`same`), which cannot charge the card twice. Any other payment
 * would be charged in addition, so it has to wait while the remembered one may be `pending`.
 */
export function comparePayments({ earlier, method, total, charges, now }: Payments) {
  const isSame = earlier.metodo === method && Number(earlier.total) === Number(total);
  if (isSame) return ['same'] as const;
  const pending = updatePending(earlier, { charges, now });
  return isAtBank(pending, now) ? (['pending', pending] as const) : (['other'] as const);
}
