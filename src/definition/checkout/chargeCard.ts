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
  type Steps,
  type Value,
} from '../author';
import { ifNoPhone, phoneOrContact } from '../cards/contactPhone';
import { recordId } from '../ids';
import { arithmetic, globalFormatter, setUserCustomData, updateAuthInfo } from '../kinds';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { conekta } from '../services/conekta';
import { again, choose, ifEmpty, inOrder, readMember, set, when } from '../steps';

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
  notBegun,
  UNSURE,
} from './rememberedPayment';
import { readFailure, readRefusal } from './rememberedPayment.script';
import { unlessCardIsGone } from './unlessCardIsGone';

const AMOUNT = 'centavos';
/** The order at the card service that the charge belongs to. It is not the order of the shop. */
const ORDER = 'orden';
/** The start time of the previous attempt, if any. `rememberPayment` overwrites the stored one. */
const TRIED = 'intento anterior';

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
    set(TRIED, compute(ifKept([give(earlier('desde'))], [give()]))),
    set(ORDER, unpaidOrder()),
    ...inOrder(
      [hasPhone, readCustomer, hasCard, customerHasPhone, hasOrder, rememberPayment],
      [charge()],
    ),
  ],
};

/**
 * Returns the order of the previous attempt if the total is the same. The card service accepts one
 * payment per order, so the retry cannot charge the card twice.
 */
function unpaidOrder() {
  return compute(
    ifKept(
      [when(earlier('total'), '==', input('total'), [give(earlier('orden'))], [give()])],
      [give()],
    ),
  );
}

// ---------- what a charge needs

/** The card service requires a phone number: members without one get the store's. */
function hasPhone(then: Steps): Steps {
  return [ifNoPhone([storeContactPhone(again(then))], then)];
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

function readCustomer(then: Steps): Steps {
  const customer = { 'Id Cliente': custom('conektaID') };
  return [given(CUSTOMER, conekta.getCustomer(customer, { success: then, error: notBegun }))];
}

function hasCard(then: Steps): Steps {
  return [unlessCardIsGone(input(ORDER), then)];
}

/** Adds the phone number to the customer's record at the card service if it is missing there. */
function customerHasPhone(then: Steps): Steps {
  const addPhone = conekta.updateCustomer(
    { 'Client ID': custom('conektaID'), Phone: memberPhone },
    {
      success: [setUserCustomData({ key: 'conektaPhone', value: true }), ...again(then)],
      error: notBegun,
    },
  );
  return [ifEmpty(out(CUSTOMER, 'data.phone'), [addPhone], then)];
}

function hasOrder(then: Steps): Steps {
  return [
    given(recordId('charge of a card'), ifEmpty(input(ORDER), [createOrder(then)], again(then))),
  ];
}

function createOrder(then: Steps) {
  return conekta.createCheckout(
    {
      'Id Cliente': custom('conektaID'),
      Descripción: 'Super Velmora App',
      'Cantidad 1': '1',
      Total: out(AMOUNT),
      Phone: compute(without('-', memberPhone), without(' ', last()), give(last())),
    },
    {
      success: [set(ORDER, result('data.id')), ...then],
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
  return [given(recordId('charge of an order'), keepPayment(input(ORDER), then))];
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
      paid: [answer('onSuccess', out('charge', 'data.id'))],
      declined: refused,
      pending_payment: unconfirmed,
    },
    UNSURE,
  );
}

/** After an error or a lost response, asks the service whether the card was charged anyway. */
function lookForPayment() {
  return askWhetherPaid(input(ORDER), {
    paid: [answer('onSuccess', chargeId)],
    undecided: [readError()],
    unconfirmed,
    ended: refused,
  });
}

function readError() {
  return runCode(
    readFailure,
    { type: out('charge', 'type'), since: input(TRIED), charges: chargesMade, now },
    {
      refused,
      unconfirmed,
      open: [keepTime(result()), ...UNSURE],
      unsure: UNSURE,
    },
  );
}
