import {
  answer,
  call,
  compute,
  give,
  given,
  input,
  literal,
  mapValues,
  now,
  put,
  result,
  run,
  template,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { recordId } from '../ids';
import { setDataLocal } from '../kinds';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { choose, ifEmpty, runScript, toast, when } from '../steps';
import { money, timeText } from '../texts';

import {
  askWhetherPaid,
  earlier,
  fail,
  forgetPayment,
  ifKept,
  KEPT,
  UNSURE,
} from './rememberedPayment';
import { comparePayments } from './rememberedPayment.script';

const PAY = recordId('payment');
const PERHAPS_PAID =
  'Quizá ya pagaste con tarjeta un pedido que no se completó: pregunta en tu tienda. Si confirmas otra vez, este se paga aparte';

export const bodies: Bodies = {
  pay: [ifKept([readPayment()], [run(PAY)])],
};

/** Another release may have written it in a form of its own: then nobody can ask for it. */
function readPayment() {
  return runScript(
    `
const { orden, metodo, total } = args.payment;
const isReadable = typeof orden === 'string' && typeof metodo === 'string' && total > 0;
corvane.fn.callCallback(isReadable ? 'readable' : 'unreadable');`,
    { payment: earlier('') },
    {
      readable: [settle()],
      unreadable: [warn(PERHAPS_PAID)],
    },
  );
}

function settle() {
  const payAnew: Steps = [forgetPayment, run(PAY)];
  return askWhetherPaid(earlier('orden'), {
    paid: [takePayment()],
    notPaid: [compareWithEarlier({ same: [run(PAY)], other: [run(PAY)], underWay: UNSURE })],
    unconfirmed: payAnew,
    ended: payAnew,
    // whoever pays in cash needs no card service
    unanswered: [
      compareWithEarlier({ same: UNSURE, other: [warn(PERHAPS_PAID)], underWay: UNSURE }),
    ],
  });
}

/** However the member wants to pay now: what the card has paid needs no cash. */
function takePayment() {
  return when(
    earlier('total'),
    '==',
    input('Total'),
    [
      // she was warned while nobody knew of the payment
      when(earlier('avisado'), '==', input('Total'), [setWarned(literal(undefined))]),
      toast('Tu pedido ya está pagado con tarjeta'),
      answer('onPagoID', earlier('metodo')),
    ],
    [payOtherTotal()],
  );
}

function payOtherTotal() {
  return warn(
    template(
      'Ya pagaste ${paid} con tarjeta${day} por un pedido que no se completó: pide su devolución en tu tienda. Si confirmas otra vez, este se paga aparte',
      { paid: money(earlier('total')), day: day() },
    ),
  );
}

/** Nobody pays a second time without knowing it: another press at the same total does. */
function warn(message: Value) {
  return when(
    earlier('avisado'),
    '==',
    input('Total'),
    [run(PAY)],
    [setWarned(input('Total')), ...fail(message)],
  );
}

function setWarned(total: Value) {
  return setDataLocal({ updates: put(KEPT, userId, 'avisado', total) });
}

function day() {
  return compute(
    ifEmpty(
      earlier('desde'),
      [give('')],
      [give(template(' el ${day}', { day: timeText(earlier('desde'), 'DD/MM/YY') }))],
    ),
  );
}

function compareWithEarlier(lists: Record<'same' | 'other' | 'underWay', Steps>) {
  return runCode(
    comparePayments,
    { earlier: earlier(''), method: input('MetodoPago'), total: input('Total'), now },
    lists,
  );
}

// ---------- the payment itself

const payByCard = given(
  recordId('payment by card'),
  call(
    processes.chargeCard,
    { total: input('Total'), MetodoPago: input('MetodoPago'), PagoID: input('PagoID') },
    { onSuccess: [answer('onPagoID', input('MetodoPago'))], onError: fail(result()) },
  ),
);

const methods: Record<string, Step> = {
  american_express: run(payByCard),
  carnet: run(payByCard),
  efectivo: answer('onPagoID', 'efectivo'),
  mastercard: run(payByCard),
  terminal: answer('onPagoID', 'terminal'),
  visa: payByCard,
};

export const handlers: Steps = [
  given(
    PAY,
    choose(
      input('MetodoPago'),
      mapValues(methods, (step, method) => ({ is: method, then: [step] })),
      fail('Método de pago invalido'),
    ),
  ),
];
