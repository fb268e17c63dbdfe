import {
  answer,
  call,
  given,
  input,
  mapValues,
  put,
  result,
  run,
  template,
  userId,
  type Step,
  type Steps,
} from '../author';
import { recordId } from '../ids';
import { setDataLocal } from '../kinds';
import { processes, type Bodies } from '../processes';
import { choose, toast, when } from '../steps';
import { money } from '../texts';

import { askWhetherPaid, earlier, fail, forgetPayment, ifKept, KEPT } from './rememberedPayment';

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

/** For another total nobody pays a second time without knowing it. */
const payOtherTotal = when(
  earlier('avisado'),
  '==',
  input('Total'),
  [run(pay)],
  [
    setDataLocal({ updates: put(KEPT, userId, 'avisado', input('Total')) }),
    ...fail(
      template(
        'Ya pagaste ${paid} con tarjeta por un pedido que no se completó: pide su devolución en tu tienda. Si confirmas otra vez, este se paga aparte',
        { paid: money(earlier('total')) },
      ),
    ),
  ],
);

/** However the member wants to pay now: what the card has paid needs no cash. */
const usePayment = when(
  earlier('total'),
  '==',
  input('Total'),
  [toast('Tu pedido ya está pagado con tarjeta'), answer('onPagoID', earlier('metodo'))],
  [payOtherTotal],
);

export const bodies: Bodies = {
  pay: [
    ifKept(
      [
        askWhetherPaid(earlier('orden'), {
          paid: [usePayment],
          notPaid: [run(pay)],
          unknown: [forgetPayment, run(pay)],
        }),
      ],
      [run(pay)],
    ),
  ],
};
