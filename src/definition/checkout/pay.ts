import {
  answer,
  call,
  compute,
  give,
  given,
  input,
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

const pay = given(
  recordId('payment'),
  choose(
    input('MetodoPago'),
    mapValues(methods, (step, method) => ({ is: method, then: [step] })),
    fail('Método de pago invalido'),
  ),
);
export const handlers: Steps = [pay];

/** Nobody pays a second time without knowing it: another press at the same total does. */
const warn = (message: Value) =>
  when(
    earlier('avisado'),
    '==',
    input('Total'),
    [run(pay)],
    [setDataLocal({ updates: put(KEPT, userId, 'avisado', input('Total')) }), ...fail(message)],
  );

const day = compute(
  ifEmpty(
    earlier('desde'),
    [give('')],
    [give(template(' el ${day}', { day: timeText(earlier('desde'), 'DD/MM/YY') }))],
  ),
);
const payOtherTotal = warn(
  template(
    'Ya pagaste ${paid} con tarjeta${day} por un pedido que no se completó: pide su devolución en tu tienda. Si confirmas otra vez, este se paga aparte',
    { paid: money(earlier('total')), day },
  ),
);

/** However the member wants to pay now: what the card has paid needs no cash. */
const usePayment = when(
  earlier('total'),
  '==',
  input('Total'),
  [toast('Tu pedido ya está pagado con tarjeta'), answer('onPagoID', earlier('metodo'))],
  [payOtherTotal],
);

const PERHAPS_PAID = warn(
  'Quizá ya pagaste con tarjeta un pedido que no se completó: pregunta en tu tienda. Si confirmas otra vez, este se paga aparte',
);

/**
 * The bank can take a while after the app has stopped waiting. The same payment is made once, however
 * often it is asked for; any other would come on top.
 */
const compareWithEarlier = (lists: Record<'same' | 'other' | 'underWay', Steps>) =>
  runScript(
    `
const { earlier, method, total, now } = args;
const isSame = earlier.metodo === method && Number(earlier.total) === Number(total);
const isUnderWay = Math.abs(now - earlier.desde) < 60000;
corvane.fn.callCallback(isSame ? 'same' : isUnderWay ? 'underWay' : 'other');`,
    { earlier: earlier(''), method: input('MetodoPago'), total: input('Total'), now },
    lists,
  );

const settle = askWhetherPaid(earlier('orden'), {
  paid: [usePayment],
  notPaid: [compareWithEarlier({ same: [run(pay)], other: [run(pay)], underWay: UNSURE })],
  unknown: [forgetPayment, run(pay)],
  // whoever pays in cash needs no card service
  unanswered: [compareWithEarlier({ same: UNSURE, other: [PERHAPS_PAID], underWay: UNSURE })],
});

/** Another release may have written it in a form of its own: then nobody can ask for it. */
const readPayment = runScript(
  `
const { orden, metodo, total } = args.payment;
const isReadable = typeof orden === 'string' && typeof metodo === 'string' && total > 0;
corvane.fn.callCallback(isReadable ? 'readable' : 'unreadable');`,
  { payment: earlier('') },
  {
    readable: [settle],
    unreadable: [PERHAPS_PAID],
  },
);

export const bodies: Bodies = {
  pay: [ifKept([readPayment], [run(pay)])],
};
