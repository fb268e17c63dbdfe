/**
 * Prevents double payments. The device remembers a card payment from before the charge until its
 * order has arrived or the charge has failed. The next attempt asks the card service about it
 * before it charges anything.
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
/** For errors that occur before the card is charged. */
export const notBegun = fail('No pudimos consultar tus datos de pago. Inténtalo de nuevo.');

/**
 * Local data: the card payment that has no order yet, by member. `orden` is its order at the card
 * service, `desde` its start time, `cargos` how many charges of this order the app knows of, and
 * `avisado` the total for which the shopper was warned that she might pay twice.
 */
export const REMEMBERED_PAYMENT = 'pago liquidado';
const place = dbPath([REMEMBERED_PAYMENT, userId]);
/** Reads the remembered payment in the callback `kept` of `ifPaymentRemembered`. */
export const rememberedPayment = (member: string) => out('earlier', member);

/** For a payment that has failed. `cleanUpOrder` forgets one whose order has arrived. */
export const forgetPayment = deleteDataLocal({ updates: place });

/** Has to run before the charge, because the response can get lost after the card was charged. */
export const storePaymentLocally = (order: Value, then: Steps) =>
  setDataLocal(
    {
      updates: put(
        REMEMBERED_PAYMENT,
        userId,
        object({ orden: order, metodo: input('MetodoPago'), total: input('total'), desde: now }),
      ),
    },
    { successProcess: then, errorProcess: notBegun },
  );

/**
 * Stores since when a charge is pending, and asks the shopper to try again later. For the callback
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
  /** The payment has failed or was refunded, or the service does not know the order. */
  ended: Steps;
  /** The service cannot be reached, has an internal error or does not respond with an order. */
  unanswered?: Steps;
}
export const checkPaymentStatus = (order: Value, { unanswered = UNSURE, ...answers }: Answers) =>
  as(
    'asked',
    conekta.getOrder(
      { 'Id Orden': order },
      {
        success: [runCode(stateOfPayment, { order: result('data') }, { ...answers, unanswered })],
        error: [when(result('type'), '==', 'resource_not_found_error', answers.ended, unanswered)],
      },
    ),
  );
/** The id of the charge, for the steps of `paid`. */
export const chargeId = out('asked', 'data.charges.data.0.id');
/** The order's charges, if the service has listed any. */
export const chargesMade = out('asked', 'data.charges.data');
