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
  out,
  result,
  run,
  type Value,
} from '../author';
import { ifNoPhone, phoneOrContact } from '../cards/contactPhone';
import { recordId } from '../ids';
import { arithmetic, globalFormatter, setUserCustomData, updateAuthInfo } from '../kinds';
import type { Bodies } from '../processes';
import { conekta } from '../services/conekta';
import { ifEmpty, readMember, set, when } from '../steps';

import {
  askWhetherPaid,
  chargeId,
  earlier,
  fail,
  forgetPayment,
  ifKept,
  keepPayment,
  noCustomer,
  UNSURE,
} from './rememberedPayment';
import { unlessCardIsGone } from './savedCard';

const AMOUNT = 'centavos';

const without = (character: string, text: Value) =>
  globalFormatter({
    originData: text,
    originType: 'string',
    originTypeDetail: character,
    targetType: 'replaceAll',
    targetTypeDetail: '',
  });

/** The payment's order at the card service. */
const ORDER = 'orden';

const chargeOrder = given(
  recordId('charge of an order'),
  keepPayment(input(ORDER), [
    as(
      'charge',
      conekta.createCharge(
        { 'Id Orden': input(ORDER), 'Id Tarjeta': input('PagoID'), Total: out(AMOUNT) },
        {
          success: [answer('onSuccess', result('data.id'))],
          error: [
            askWhetherPaid(input(ORDER), {
              paid: [answer('onSuccess', chargeId)],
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
    success: [set(ORDER, result('data.id')), chargeOrder],
    // without an answer nothing is known of the card
    error: [
      ifEmpty(
        result('details'),
        noCustomer,
        fail(
          'No se pudo al crear el checkout, tu tarjeta tiene fondos insuficientes o la cantidad de tu carrito mínima debe ser de 10 pesos',
        ),
      ),
    ],
  },
);

/** The service lets an order be paid once, so a charge that got lost is tried on the same one. */
const unpaidOrder = compute(
  ifKept(
    [when(earlier('total'), '==', input('total'), [give(earlier('orden'))], [give()])],
    [give()],
  ),
);

const charge = given(
  recordId('charge of a card'),
  ifEmpty(input(ORDER), [createOrder], [run(chargeOrder)]),
);

/** The service wants a phone of its customers. */
const CUSTOMER = recordId('charge of a customer');
const chargeWithPhone = ifEmpty(
  out(CUSTOMER, 'data.phone'),
  [
    conekta.updateCustomer(
      { 'Client ID': custom('conektaID'), Phone: memberPhone },
      {
        success: [setUserCustomData({ key: 'conektaPhone', value: true }), run(charge)],
        error: noCustomer,
      },
    ),
  ],
  [charge],
);
const chargeCustomer = given(
  CUSTOMER,
  conekta.getCustomer(
    { 'Id Cliente': custom('conektaID') },
    { success: [unlessCardIsGone(input(ORDER), [chargeWithPhone])], error: noCustomer },
  ),
);

/** Unless she has given one on her other phone. */
const storeContactPhone = readMember(
  (stored) => [
    updateAuthInfo(
      { key: 'phone', value: phoneOrContact(stored('phone')) },
      {
        then: [ifNoPhone(noCustomer, [run(chargeCustomer)])],
        error: noCustomer,
        notLoggedIn: noCustomer,
      },
    ),
  ],
  noCustomer,
);

export const bodies: Bodies = {
  chargeCard: [
    arithmetic({ a: input('total'), b: 100, operator: '*' }),
    as(AMOUNT, globalFormatter({ originData: last(), originType: 'number', targetType: 'round' })),
    set(ORDER, unpaidOrder),
    ifNoPhone([storeContactPhone], [chargeCustomer]),
  ],
};
