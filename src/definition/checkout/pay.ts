import { setDataLocal } from '../builtInFunctions';
import {
  call,
  compute,
  input,
  literal,
  now,
  put,
  result,
  returnValue,
  run,
  runCallback,
  template,
  userId,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { choose, ifEmpty, runScript, toast, when } from '../steps';
import { money, timeText } from '../texts';

import {
  chargesMade,
  checkPaymentStatus,
  fail,
  forgetPayment,
  ifPaymentRemembered,
  REMEMBERED_PAYMENT,
  rememberedPayment,
  UNSURE,
  waitForBank,
} from './rememberedPayment';
import { comparePayments } from './rememberedPayment.script';

const PAY = recordId('payment');
const PERHAPS_PAID =
  'Quizá ya pagaste con tarjeta un pedido que no se completó: pregunta en tu tienda. Si confirmas otra vez, este se paga aparte';

/**
 * `pay` calls `onPagoID` with the payment method that was used, such as "visa", not with an id.
 *
 * If the device remembers a card payment whose order has not reached the store's database, `pay`
 * first asks the card service about it:
 * - A completed payment counts for this order if the total is the same.
 * - While it may still be pending, only a retry with the same method and total is accepted.
 * - In any other case in which the shopper might pay twice, she is warned and has to confirm again.
 */
export const bodies: Bodies = {
  pay: [ifPaymentRemembered([readPayment()], [run(PAY)])],
};

/** Checks the format of the remembered payment: another release may have stored it differently. */
function readPayment() {
  return runScript(
    `
const { orden, metodo, total } = args.payment;
const isReadable = typeof orden === 'string' && typeof metodo === 'string' && total > 0;
corvane.fn.callCallback(isReadable ? 'readable' : 'unreadable');`,
    { payment: rememberedPayment('') },
    {
      readable: [checkRememberedPayment()],
      unreadable: [warn(PERHAPS_PAID)],
    },
  );
}

/**
 * Asks the card service about the remembered payment. If the service does not know the outcome yet,
 * a retry of this payment is safe, because it cannot charge the card twice. Any other payment has
 * to wait for up to a minute, in which the bank may still complete the remembered one. If the
 * service does not answer, it cannot process a retry either. The shopper can then pay in another
 * way, such as in cash, after a warning.
 */
function checkRememberedPayment() {
  const payAnew: Steps = [forgetPayment, run(PAY)];
  return checkPaymentStatus(rememberedPayment('orden'), {
    paid: [takePayment()],
    undecided: [compareWithEarlier({ same: [run(PAY)], other: [run(PAY)] })],
    unconfirmed: payAnew,
    ended: payAnew,
    unanswered: [compareWithEarlier({ same: UNSURE, other: [warn(PERHAPS_PAID)] })],
  });
}

/**
 * Counts the remembered payment for this order if the total is the same, even if the shopper has
 * now chosen cash.
 */
function takePayment() {
  return when(
    rememberedPayment('total'),
    '==',
    input('Total'),
    [
      // Forgets that the shopper was warned. If this order is not sent, and the card service does
      // not answer at her next attempt, she has to be warned again.
      when(rememberedPayment('avisado'), '==', input('Total'), [setWarned(literal(undefined))]),
      toast('Tu pedido ya está pagado con tarjeta'),
      runCallback('onPagoID', rememberedPayment('metodo')),
    ],
    [payOtherTotal()],
  );
}

function payOtherTotal() {
  return warn(
    template(
      'Ya pagaste ${paid} con tarjeta${day} por un pedido que no se completó: pide su devolución en tu tienda. Si confirmas otra vez, este se paga aparte',
      { paid: money(rememberedPayment('total')), day: day() },
    ),
  );
}

/** Fails with the warning at first. If the shopper then confirms the same total again, she pays. */
function warn(message: Value) {
  return when(
    rememberedPayment('avisado'),
    '==',
    input('Total'),
    [run(PAY)],
    [setWarned(input('Total')), ...fail(message)],
  );
}

function setWarned(total: Value) {
  return setDataLocal({ updates: put(REMEMBERED_PAYMENT, userId, 'avisado', total) });
}

function day() {
  return compute(
    ifEmpty(
      rememberedPayment('desde'),
      [returnValue('')],
      [
        returnValue(
          template(' el ${day}', { day: timeText(rememberedPayment('desde'), 'DD/MM/YY') }),
        ),
      ],
    ),
  );
}

function compareWithEarlier(callbacks: Record<'same' | 'other', Steps>) {
  return runCode(
    comparePayments,
    {
      earlier: rememberedPayment(''),
      method: input('MetodoPago'),
      total: input('Total'),
      charges: chargesMade,
      now,
    },
    { ...callbacks, pending: waitForBank() },
  );
}

// ---------- the payment itself

const payByCard = withId(
  recordId('payment by card'),
  call(
    processes.chargeCard,
    { total: input('Total'), MetodoPago: input('MetodoPago'), PagoID: input('PagoID') },
    { onSuccess: [runCallback('onPagoID', input('MetodoPago'))], onError: fail(result()) },
  ),
);

const methods: Record<string, Steps> = {
  american_express: [run(payByCard)],
  carnet: [run(payByCard)],
  efectivo: [runCallback('onPagoID', 'efectivo')],
  mastercard: [run(payByCard)],
  terminal: [runCallback('onPagoID', 'terminal')],
  visa: [payByCard],
};

export const handlers: Steps = [
  withId(PAY, choose(input('MetodoPago'), methods, fail('Método de pago invalido'))),
];
