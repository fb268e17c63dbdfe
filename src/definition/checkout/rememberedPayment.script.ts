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

/** A charge that the bank may still complete. */
interface Pending {
  /** When it began, by the phone's clock. */
  desde: number;
  /** How many charges of the order the app knows of. */
  cargos?: number;
}
interface Check {
  /** The order's charges at the card service. */
  charges: object[] | null | undefined;
  now: number;
}

/** The bank may complete a charge after the app has timed out, but within a minute at most. */
const isAtBank = ({ desde }: Pending, now: number) => now - desde < 60_000;

/**
 * Updates the time of a pending charge. A charge that the app did not know of counts as created now,
 * because its request may have arrived late, and the clocks of phone and service may differ.
 */
function updatePending({ desde, cargos = 0 }: Pending, { charges, now }: Check) {
  const found = charges?.length ?? 0;
  if (found > cargos) return { desde: now, cargos: found };
  return { desde: Math.min(desde, now), cargos }; // the phone's clock may have been set back
}

interface Failure extends Check {
  type: string | undefined;
  /** The previous attempt to pay the same order, if there was one. */
  earlier: Pending | undefined;
}

/**
 * Interprets the error of a charge that is not paid. `precondition_required_error` means that the
 * order already has a pending charge: from an earlier attempt, or because the phone has repeated
 * this request after a broken connection. After a minute, a pending charge is waiting for the
 * shopper to confirm it.
 */
export function readFailure({ type, earlier, charges, now }: Failure) {
  if (isRefusal(type)) return ['refused'] as const;
  const isEarlier = type === 'precondition_required_error' && earlier;
  const pending = updatePending(isEarlier ? earlier : { desde: now }, { charges, now });
  return isAtBank(pending, now) ? (['pending', pending] as const) : (['unconfirmed'] as const);
}

interface Payments extends Check {
  earlier: Pending & { metodo: string; total: number | string };
  method: string;
  total: number | string;
}

/**
 * Compares a payment with the remembered one. The same method and total is a retry, which cannot
 * charge the card twice. Any other payment would come on top, so it has to wait while the first may
 * be `pending`.
 */
export function comparePayments({ earlier, method, total, charges, now }: Payments) {
  const isSame = earlier.metodo === method && Number(earlier.total) === Number(total);
  if (isSame) return ['same'] as const;
  const pending = updatePending(earlier, { charges, now });
  return isAtBank(pending, now) ? (['pending', pending] as const) : (['other'] as const);
}
