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
 * `pay` answers `onPagoID` with the method that has paid for the order, not with an id.
 *
 * The device remembers a card payment until its order has arrived. If there is one, `pay` first
 * asks the card service about it. If it is paid and the total is the same, it counts for this
 * order. While it may still be pending, only a retry is accepted. In all other cases in which the
 * shopper might pay twice, she is warned and has to confirm again.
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
      readable: [settle()],
      unreadable: [warn(PERHAPS_PAID)],
    },
  );
}

function settle() {
  const payAnew: Steps = [forgetPayment, run(PAY)];
  return checkPaymentStatus(rememberedPayment('orden'), {
    paid: [takePayment()],
    // `same` cannot charge the card twice, and for `other` the bank has had time to finish
    undecided: [compareWithEarlier({ same: [run(PAY)], other: [run(PAY)] })],
    unconfirmed: payAnew,
    ended: payAnew,
    // another method, such as cash, is still possible after a warning
    unanswered: [compareWithEarlier({ same: UNSURE, other: [warn(PERHAPS_PAID)] })],
  });
}

/** Uses the earlier payment if the total is the same, even if the shopper now pays in cash. */
function takePayment() {
  return when(
    rememberedPayment('total'),
    '==',
    input('Total'),
    [
      // clears a warning from when the payment was uncertain, so that it can be shown again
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
