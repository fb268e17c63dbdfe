import {
  answer,
  as,
  call,
  compute,
  custom,
  dbPath,
  give,
  given,
  input,
  last,
  mapValues,
  memberPhone,
  object,
  out,
  put,
  result,
  run,
  template,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { contactPhone, ifNoPhone } from '../cards/contactPhone';
import { money } from '../handlers/values';
import { recordId } from '../ids';
import {
  arithmetic,
  deleteDataLocal,
  getDataLocal,
  globalFormatter,
  setDataLocal,
  setPageValue,
  setUserCustomData,
  updateAuthInfo,
} from '../kinds';
import { processes, type Bodies } from '../processes';
import { conekta } from '../services/conekta';
import { choose, ifEmpty, toast, when } from '../steps';

const fail = (message: Value): Steps => [answer('onError', message)];
const noCustomer = fail('No pudimos consultar tus datos de pago');

// ---------- a payment by card outlives the attempt to order, so that nobody pays twice

const KEPT = 'pago liquidado';
const place = dbPath([KEPT, userId]);
const earlier = (member: string) => out('earlier', member);

/** It has served its order. */
export const forgetPayment = deleteDataLocal({ updates: place });

/** Before the card is charged: the answer to a charge can get lost after the money has moved. */
const keepPayment = (order: Value, then: Steps) =>
  setDataLocal(
    {
      updates: put(
        KEPT,
        userId,
        object({ orden: order, metodo: custom('brand'), total: input('total') }),
      ),
    },
    { successProcess: then, errorProcess: noCustomer },
  );

const ifKept = (kept: Steps, none: Steps) =>
  as(
    'earlier',
    getDataLocal({ pathOnLS: place }, { successProcess: kept, onNoData: none, errorProcess: none }),
  );

const UNSURE = fail('No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces');

interface Answers {
  paid: Steps;
  notPaid: Steps;
  /** The service knows no such order. */
  unknown: Steps;
}
const askWhetherPaid = (order: Value, { paid, notPaid, unknown }: Answers) =>
  conekta.getOrder(
    { 'Id Orden': order },
    {
      success: [when(result('data.payment_status'), '==', 'paid', paid, notPaid)],
      error: [ifEmpty(result('details'), UNSURE, unknown)],
    },
  );

// ---------- the methods

const BY_CARD = recordId('payment by card');
const payByCard = call(
  processes.chargeCard,
  { total: input('Total') },
  { onSuccess: [answer('onPagoID', input('MetodoPago'))], onError: fail(result()) },
);
const methods: Record<string, Step> = {
  american_express: run(BY_CARD),
  carnet: run(BY_CARD),
  efectivo: answer('onPagoID', 'efectivo'),
  mastercard: run(BY_CARD),
  terminal: answer('onPagoID', 'terminal'),
  visa: given(BY_CARD, payByCard),
};

const PAY = recordId('payment');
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

/** For another total nobody pays a second time without knowing it. */
const payOtherTotal = when(
  earlier('avisado'),
  '==',
  input('Total'),
  [run(PAY)],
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

// ---------- the charge

const AMOUNT = 'centavos';

const without = (character: string, text: Value) =>
  globalFormatter({
    originData: text,
    originType: 'string',
    originTypeDetail: character,
    targetType: 'replaceAll',
    targetTypeDetail: '',
  });

const ORDER = 'orden';

const CHARGE_ORDER = recordId('charge of an order');

const chargeOrder = given(
  CHARGE_ORDER,
  keepPayment(input(ORDER), [
    as(
      'charge',
      conekta.createCharge(
        { 'Id Orden': input(ORDER), 'Id Tarjeta': custom('pago default'), Total: out(AMOUNT) },
        {
          success: [answer('onSuccess', result('data.id'))],
          error: [
            askWhetherPaid(input(ORDER), {
              paid: [answer('onSuccess', result('data.charges.data.0.id'))],
              notPaid: [
                ifEmpty(out('charge', 'details'), UNSURE, [
                  forgetPayment,
                  ...fail('Error, no se pudo crear el cargo de tu compra'),
                ]),
              ],
              unknown: UNSURE,
            }),
          ],
        },
      ),
    ),
  ]),
);

const createOrder = conekta.createCheckout(
  {
    'Id Cliente': custom('conektaID'),
    Descripción: 'Super Velmora App',
    'Cantidad 1': '1',
    Total: out(AMOUNT),
    Phone: compute(without('-', memberPhone), without(' ', last()), give(last())),
  },
  {
    success: [setPageValue({ key: ORDER, value: result('data.id') }), chargeOrder],
    error: fail(
      'No se pudo al crear el checkout, tu tarjeta tiene fondos insuficientes o la cantidad de tu carrito mínima debe ser de 10 pesos',
    ),
  },
);

/** The service lets an order be paid once, so a charge that got lost is tried on the same one. */
const unpaidOrder = compute(
  ifKept(
    [when(earlier('total'), '==', input('total'), [give(earlier('orden'))], [give()])],
    [give()],
  ),
);

const CHARGE = recordId('charge of a card');

const charge = given(
  CHARGE,
  ifEmpty(
    unpaidOrder,
    [createOrder],
    [setPageValue({ key: ORDER, value: unpaidOrder }), run(CHARGE_ORDER)],
  ),
);

const CHARGE_CUSTOMER = recordId('charge of a customer');

/** The service wants a phone of its customers. */
const chargeCustomer = given(
  CHARGE_CUSTOMER,
  conekta.getCustomer(
    { 'Id Cliente': custom('conektaID') },
    {
      success: [
        ifEmpty(
          result('data.phone'),
          [
            conekta.updateCustomer(
              { 'Client ID': custom('conektaID'), Phone: memberPhone },
              {
                success: [setUserCustomData({ key: 'conektaPhone', value: true }), run(CHARGE)],
                error: noCustomer,
              },
            ),
          ],
          [charge],
        ),
      ],
      error: noCustomer,
    },
  ),
);

const storeContactPhone = updateAuthInfo(
  { key: 'phone', value: contactPhone },
  {
    then: [ifNoPhone(noCustomer, [run(CHARGE_CUSTOMER)])],
    error: noCustomer,
    notLoggedIn: noCustomer,
  },
);

export const bodies: Bodies = {
  pay: [
    ifKept(
      [
        askWhetherPaid(earlier('orden'), {
          paid: [usePayment],
          notPaid: [run(PAY)],
          unknown: [forgetPayment, run(PAY)],
        }),
      ],
      [run(PAY)],
    ),
  ],

  chargeCard: [
    arithmetic({ a: input('total'), b: 100, operator: '*' }),
    as(AMOUNT, globalFormatter({ originData: last(), originType: 'number', targetType: 'round' })),
    ifNoPhone([storeContactPhone], [chargeCustomer]),
  ],
};
