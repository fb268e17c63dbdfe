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
const PAYMENT_ORDER = 'orden';
/** The remembered payment. It is saved here because `rememberPayment` overwrites it. */
const EARLIER_PAYMENT = 'intento anterior';

const refuse = (message: string): Steps => [forgetPayment, ...fail(message)];
const refused = refuse('Error, no se pudo crear el cargo de tu compra');
const unconfirmed = refuse(
  'Tu banco pide que confirmes este pago y aquí no se puede. Elige otra forma de pago.',
);
const noPaymentOrder = fail(
  'No se pudo al crear el checkout, tu tarjeta tiene fondos insuficientes o la cantidad de tu carrito mínima debe ser de 10 pesos',
);

const CUSTOMER = recordId('charge of a customer');

export const bodies: Bodies = {
  chargeCard: [
    arithmetic({ a: input('total'), b: 100, operator: '*' }),
    as(AMOUNT, globalFormatter({ originData: last(), originType: 'number', targetType: 'round' })),
    set(EARLIER_PAYMENT, earlierAttempt()),
    set(PAYMENT_ORDER, input(EARLIER_PAYMENT, 'orden')),
    ...inOrder(
      [hasPhone, readCustomer, hasCard, customerHasPhone, hasPaymentOrder, rememberPayment],
      [charge()],
    ),
  ],
};

/**
 * Returns the remembered payment if it has the same total. The retry then uses the same payment
 * order. The card service accepts only one payment for it, so the card cannot be charged twice.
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
 * if she still has no number afterwards.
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

/**
 * Reads the customer's record at the card service. Fails if the response has no id, because it then
 * comes from something else, such as a proxy.
 */
function readCustomer(then: Steps): Steps {
  const success = [ifEmpty(result('data.id'), notBegun, then)];
  const customer = { 'Id Cliente': memberData('conektaID') };
  return [withId(CUSTOMER, conekta.getCustomer(customer, { success, error: notBegun }))];
}

function hasCard(then: Steps): Steps {
  return [unlessCardIsGone(out(CUSTOMER, 'data.payment_sources'), input(PAYMENT_ORDER), then)];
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

function hasPaymentOrder(then: Steps): Steps {
  return [
    withId(
      recordId('charge of a card'),
      ifEmpty(input(PAYMENT_ORDER), [createPaymentOrder(then)], reuse(then)),
    ),
  ];
}

function createPaymentOrder(then: Steps) {
  return conekta.createCheckout(
    {
      'Id Cliente': memberData('conektaID'),
      Descripción: 'Super Velmora App',
      'Cantidad 1': '1',
      Total: out(AMOUNT),
      Phone: compute(without('-', memberPhone), without(' ', last()), returnValue(last())),
    },
    {
      success: [
        set(PAYMENT_ORDER, result('data.id')),
        ifEmpty(input(PAYMENT_ORDER), notBegun, then),
      ],
      error: [
        runCode(
          readRefusal,
          { type: result('type') },
          { refused: noPaymentOrder, faulty: notBegun },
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

function rememberPayment(then: Steps): Steps {
  return [withId(recordId('charge of an order'), storePaymentLocally(input(PAYMENT_ORDER), then))];
}

// ---------- the charge and its outcomes

function charge() {
  return as(
    'charge',
    conekta.createCharge(
      { 'Id Orden': input(PAYMENT_ORDER), 'Id Tarjeta': input('PagoID'), Total: out(AMOUNT) },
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
  return checkPaymentStatus(input(PAYMENT_ORDER), {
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
      earlier: input(EARLIER_PAYMENT),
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
