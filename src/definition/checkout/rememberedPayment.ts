/**
 * Prevents double payments. Before a card is charged, the device stores the payment. It remembers
 * it until the payment has failed or the shopper's order has reached the store's database. If she
 * confirms again in the meantime, the app first asks the card service whether the remembered
 * payment went through.
 *
 * The card service keeps an order of its own for each payment. It is called "payment order" here;
 * "order" always means the shopper's order at the store.
 */

import { deleteDataLocal, getDataLocal, setDataLocal } from '../builtInFunctions';
import {
  as,
  dbPath,
  input,
  now,
  object,
  out,
  put,
  puts,
  result,
  runCallback,
  userId,
  type Steps,
  type Value,
} from '../dsl';
import { runCode } from '../scripts';
import { conekta } from '../services/conekta';
import { when } from '../steps';

import { stateOfPayment } from './rememberedPayment.script';

export const fail = (message: Value): Steps => [runCallback('onError', message)];
/** Reports an error that has occurred before the card was charged. */
export const notBegun = fail('No pudimos consultar tus datos de pago. Inténtalo de nuevo.');

/**
 * Local data: the last card payment of each member, until her order has reached the store's
 * database. `orden` is the id of the payment order, `desde` the start time, and `cargos` the number
 * of charges that the card service has listed for it so far. `avisado` is the total for which the
 * shopper was warned that she might pay twice.
 */
export const REMEMBERED_PAYMENT = 'pago liquidado';
const place = dbPath([REMEMBERED_PAYMENT, userId]);
/** Reads a part of the remembered payment. Only for steps in `kept` of `ifPaymentRemembered`. */
export const rememberedPayment = (member: string) => out('earlier', member);

/**
 * Forgets a payment that has failed. A successful one is forgotten by `cleanUpOrder`, once the
 * order has reached the store's database.
 */
export const forgetPayment = deleteDataLocal({ updates: place });

/** Has to run before the charge, because the response can get lost after the card was charged. */
export const storePaymentLocally = (paymentOrder: Value, then: Steps) =>
  setDataLocal(
    {
      updates: put(
        REMEMBERED_PAYMENT,
        userId,
        object({
          orden: paymentOrder,
          metodo: input('MetodoPago'),
          total: input('total'),
          desde: now,
        }),
      ),
    },
    { successProcess: then, errorProcess: notBegun },
  );

/**
 * Stores when the pending charge began, and asks the shopper to try again. Only for the callback
 * `pending` of `readFailure` and `comparePayments`.
 */
export const waitForBank = (): Steps => [
  setDataLocal({
    updates: puts(
      [REMEMBERED_PAYMENT, userId, 'desde', result('desde')],
      [REMEMBERED_PAYMENT, userId, 'cargos', result('cargos')],
    ),
  }),
  ...UNSURE,
];

export const ifPaymentRemembered = (kept: Steps, none: Steps) =>
  as(
    'earlier',
    getDataLocal({ pathOnLS: place }, { successProcess: kept, onNoData: none, errorProcess: none }),
  );

export const UNSURE = fail(
  'No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces',
);

interface Answers {
  paid: Steps;
  /** Not paid yet, but a charge may still be pending at the bank. */
  undecided: Steps;
  /** The bank wants the shopper to confirm the payment on a page that the app cannot open. */
  unconfirmed: Steps;
  /** The payment failed or was refunded, or the card service does not know the payment order. */
  ended: Steps;
  /** The card service could not be reached, has failed or did not return a payment order. */
  unanswered?: Steps;
}
export const checkPaymentStatus = (
  paymentOrder: Value,
  { unanswered = UNSURE, ...answers }: Answers,
) =>
  as(
    'asked',
    conekta.getOrder(
      { 'Id Orden': paymentOrder },
      {
        success: [runCode(stateOfPayment, { order: result('data') }, { ...answers, unanswered })],
        error: [when(result('type'), '==', 'resource_not_found_error', answers.ended, unanswered)],
      },
    ),
  );
/** The id of the charge. Only for the callback `paid` of `checkPaymentStatus`. */
export const chargeId = out('asked', 'data.charges.data.0.id');
/** The charges of the payment order, if the card service has listed any. */
export const chargesMade = out('asked', 'data.charges.data');
