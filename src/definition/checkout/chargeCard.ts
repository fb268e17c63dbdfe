import {
  answer,
  as,
  compute,
  custom,
  give,
  given,
  input,
  last,
  memberPhone,
  now,
  out,
  result,
  run,
  type Steps,
  type Value,
} from '../author';
import { ifNoPhone, phoneOrContact } from '../cards/contactPhone';
import { recordId } from '../ids';
import { arithmetic, globalFormatter, setUserCustomData, updateAuthInfo } from '../kinds';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { conekta } from '../services/conekta';
import { choose, ifEmpty, readMember, set, when } from '../steps';

import {
  askWhetherPaid,
  chargeId,
  chargesMade,
  earlier,
  fail,
  forgetPayment,
  ifKept,
  keepPayment,
  keepTime,
  noCustomer,
  UNSURE,
} from './rememberedPayment';
import { readFailure, readRefusal } from './rememberedPayment.script';
import { unlessCardIsGone } from './savedCard';

const AMOUNT = 'centavos';
/** The payment's order at the card service. */
const ORDER = 'orden';
const TRIED = 'intento anterior';

const refuse = (message: string): Steps => [forgetPayment, ...fail(message)];
const refused = refuse('Error, no se pudo crear el cargo de tu compra');
const unconfirmed = refuse(
  'Tu banco pide que confirmes este pago y aquí no se puede. Elige otra forma de pago.',
);

const CUSTOMER = recordId('charge of a customer');
const CHARGE = recordId('charge of a card');
const CHARGE_ORDER = recordId('charge of an order');

export const bodies: Bodies = {
  chargeCard: [
    arithmetic({ a: input('total'), b: 100, operator: '*' }),
    as(AMOUNT, globalFormatter({ originData: last(), originType: 'number', targetType: 'round' })),
    set(TRIED, compute(ifKept([give(earlier('desde'))], [give()]))),
    set(ORDER, unpaidOrder()),
    ifNoPhone([storeContactPhone()], [chargeCustomer()]),
  ],
};

/** The service lets an order be paid once, so a charge that got lost is tried on the same one. */
function unpaidOrder() {
  return compute(
    ifKept(
      [when(earlier('total'), '==', input('total'), [give(earlier('orden'))], [give()])],
      [give()],
    ),
  );
}

/** Unless she has given one on her other phone. */
function storeContactPhone() {
  return readMember(
    (stored) => [
      updateAuthInfo(
        { key: 'phone', value: phoneOrContact(stored('phone')) },
        {
          then: [ifNoPhone(noCustomer, [run(CUSTOMER)])],
          error: noCustomer,
          notLoggedIn: noCustomer,
        },
      ),
    ],
    noCustomer,
  );
}

function chargeCustomer() {
  return given(
    CUSTOMER,
    conekta.getCustomer(
      { 'Id Cliente': custom('conektaID') },
      { success: [unlessCardIsGone(input(ORDER), [chargeWithPhone()])], error: noCustomer },
    ),
  );
}

/** The service wants a phone of its customers. */
function chargeWithPhone() {
  return ifEmpty(
    out(CUSTOMER, 'data.phone'),
    [
      conekta.updateCustomer(
        { 'Client ID': custom('conektaID'), Phone: memberPhone },
        {
          success: [setUserCustomData({ key: 'conektaPhone', value: true }), run(CHARGE)],
          error: noCustomer,
        },
      ),
    ],
    [charge()],
  );
}

function charge() {
  return given(CHARGE, ifEmpty(input(ORDER), [createOrder()], [run(CHARGE_ORDER)]));
}

function createOrder() {
  return conekta.createCheckout(
    {
      'Id Cliente': custom('conektaID'),
      Descripción: 'Super Velmora App',
      'Cantidad 1': '1',
      Total: out(AMOUNT),
      Phone: compute(without('-', memberPhone), without(' ', last()), give(last())),
    },
    {
      success: [set(ORDER, result('data.id')), chargeOrder()],
      error: [
        runCode(
          readRefusal,
          { type: result('type') },
          {
            refused: fail(
              'No se pudo al crear el checkout, tu tarjeta tiene fondos insuficientes o la cantidad de tu carrito mínima debe ser de 10 pesos',
            ),
            faulty: noCustomer,
          },
        ),
      ],
    },
  );
}

function without(character: string, text: Value) {
  return globalFormatter({
    originData: text,
    originType: 'string',
    originTypeDetail: character,
    targetType: 'replaceAll',
    targetTypeDetail: '',
  });
}

function chargeOrder() {
  return given(
    CHARGE_ORDER,
    keepPayment(input(ORDER), [
      as(
        'charge',
        conekta.createCharge(
          { 'Id Orden': input(ORDER), 'Id Tarjeta': input('PagoID'), Total: out(AMOUNT) },
          {
            // the service makes a charge before it is paid
            success: [
              choose(
                out('charge', 'data.status'),
                {
                  paid: { is: 'paid', then: [answer('onSuccess', out('charge', 'data.id'))] },
                  declined: { is: 'declined', then: refused },
                  pending_payment: { is: 'pending_payment', then: unconfirmed },
                },
                UNSURE,
              ),
            ],
            error: [
              askWhetherPaid(input(ORDER), {
                paid: [answer('onSuccess', chargeId)],
                notPaid: [
                  runCode(
                    readFailure,
                    {
                      type: out('charge', 'type'),
                      since: input(TRIED),
                      charges: chargesMade,
                      now,
                    },
                    {
                      refused,
                      unconfirmed,
                      open: [keepTime(result()), ...UNSURE],
                      unsure: UNSURE,
                    },
                  ),
                ],
                unconfirmed,
                ended: refused,
              }),
            ],
          },
        ),
      ),
    ]),
  );
}
