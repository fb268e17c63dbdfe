import {
  arithmetic,
  globalFormatter,
  setUserCustomData,
  updateAuthInfo,
} from '../builtInFunctions';
import { ifNoPhone, phoneOrContact } from '../cards/contactPhone';
import {
  as,
  compute,
  input,
  last,
  memberData,
  memberPhone,
  now,
  out,
  result,
  returnValue,
  runCallback,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { conekta } from '../services/conekta';
import { choose, ifEmpty, inOrder, readMember, reuse, set, when } from '../steps';

import {
  chargeId,
  chargesMade,
  checkPaymentStatus,
  fail,
  forgetPayment,
  ifPaymentRemembered,
  notBegun,
  rememberedPayment,
  storePaymentLocally,
  UNSURE,
  waitForBank,
} from './rememberedPayment';
import { readFailure, readRefusal } from './rememberedPayment.script';
import { unlessCardIsGone } from './unlessCardIsGone';

const AMOUNT = 'centavos';
/** The order at the card service that the charge belongs to. It is not the order of the shop. */
const ORDER = 'orden';
/** The previous attempt, as the device remembered it before `rememberPayment`. */
const EARLIER = 'intento anterior';

const refuse = (message: string): Steps => [forgetPayment, ...fail(message)];
const refused = refuse('Error, no se pudo crear el cargo de tu compra');
const unconfirmed = refuse(
  'Tu banco pide que confirmes este pago y aquí no se puede. Elige otra forma de pago.',
);
const noOrder = fail(
  'No se pudo al crear el checkout, tu tarjeta tiene fondos insuficientes o la cantidad de tu carrito mínima debe ser de 10 pesos',
);

const CUSTOMER = recordId('charge of a customer');

export const bodies: Bodies = {
  chargeCard: [
    arithmetic({ a: input('total'), b: 100, operator: '*' }),
    as(AMOUNT, globalFormatter({ originData: last(), originType: 'number', targetType: 'round' })),
    set(EARLIER, earlierAttempt()),
    set(ORDER, input(EARLIER, 'orden')),
    ...inOrder(
      [hasPhone, readCustomer, hasCard, customerHasPhone, hasOrder, rememberPayment],
      [charge()],
    ),
  ],
};

/**
 * Returns the previous attempt if the total is the same. The retry uses its order at the card
 * service, which accepts one payment per order, so it cannot charge the card twice.
 */
function earlierAttempt() {
  return compute(
    ifPaymentRemembered(
      [
        when(
          rememberedPayment('total'),
          '==',
          input('total'),
          [returnValue(rememberedPayment(''))],
          [returnValue()],
        ),
      ],
      [returnValue()],
    ),
  );
}

// ---------- what a charge needs

/** The card service requires a phone number: members without one get the store's. */
function hasPhone(then: Steps): Steps {
  return [ifNoPhone([storeContactPhone(reuse(then))], then)];
}

/**
 * Saves the store's number for the member, unless she has entered her own on another phone. Fails
 * if she still has none afterwards.
 */
function storeContactPhone(then: Steps) {
  return readMember(
    (stored) => [
      updateAuthInfo(
        { key: 'phone', value: phoneOrContact(stored('phone')) },
        {
          then: [ifNoPhone(notBegun, then)],
          error: notBegun,
          notLoggedIn: notBegun,
        },
      ),
    ],
    notBegun,
  );
}

/** A response without an id is not from the card service, but for example a proxy's web page. */
function readCustomer(then: Steps): Steps {
  const success = [ifEmpty(result('data.id'), notBegun, then)];
  const customer = { 'Id Cliente': memberData('conektaID') };
  return [withId(CUSTOMER, conekta.getCustomer(customer, { success, error: notBegun }))];
}

function hasCard(then: Steps): Steps {
  return [unlessCardIsGone(out(CUSTOMER, 'data.payment_sources'), input(ORDER), then)];
}

/** Adds the phone number to the customer's record at the card service if it is missing there. */
function customerHasPhone(then: Steps): Steps {
  const addPhone = conekta.updateCustomer(
    { 'Client ID': memberData('conektaID'), Phone: memberPhone },
    {
      success: [setUserCustomData({ key: 'conektaPhone', value: true }), ...reuse(then)],
      error: notBegun,
    },
  );
  return [ifEmpty(out(CUSTOMER, 'data.phone'), [addPhone], then)];
}

function hasOrder(then: Steps): Steps {
  return [
    withId(recordId('charge of a card'), ifEmpty(input(ORDER), [createOrder(then)], reuse(then))),
  ];
}

function createOrder(then: Steps) {
  return conekta.createCheckout(
    {
      'Id Cliente': memberData('conektaID'),
      Descripción: 'Super Velmora App',
      'Cantidad 1': '1',
      Total: out(AMOUNT),
      Phone: compute(without('-', memberPhone), without(' ', last()), returnValue(last())),
    },
    {
      success: [set(ORDER, result('data.id')), ifEmpty(input(ORDER), notBegun, then)],
      error: [
        runCode(readRefusal, { type: result('type') }, { refused: noOrder, faulty: notBegun }),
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

function rememberPayment(then: Steps): Steps {
  return [withId(recordId('charge of an order'), storePaymentLocally(input(ORDER), then))];
}

// ---------- the charge and its outcomes

function charge() {
  return as(
    'charge',
    conekta.createCharge(
      { 'Id Orden': input(ORDER), 'Id Tarjeta': input('PagoID'), Total: out(AMOUNT) },
      { success: [readStatus()], error: [lookForPayment()] },
    ),
  );
}

/** A successful response only means that the charge exists. Its status tells whether it is paid. */
function readStatus() {
  return choose(
    out('charge', 'data.status'),
    {
      paid: [runCallback('onSuccess', out('charge', 'data.id'))],
      declined: refused,
      pending_payment: unconfirmed,
    },
    UNSURE,
  );
}

/** After an error or a lost response, asks the service whether the card was charged anyway. */
function lookForPayment() {
  return checkPaymentStatus(input(ORDER), {
    paid: [runCallback('onSuccess', chargeId)],
    undecided: [readError()],
    unconfirmed,
    ended: refused,
  });
}

function readError() {
  return runCode(
    readFailure,
    {
      type: out('charge', 'type'),
      earlier: input(EARLIER),
      charges: chargesMade,
      now,
    },
    {
      refused,
      unconfirmed,
      pending: waitForBank(),
    },
  );
}
