import {
  answer,
  as,
  dbPath,
  input,
  now,
  object,
  out,
  put,
  result,
  userId,
  type Steps,
  type Value,
} from '../author';
import { deleteDataLocal, getDataLocal, setDataLocal } from '../kinds';
import { runCode } from '../scripts';
import { conekta } from '../services/conekta';
import { when } from '../steps';

import { stateOfPayment } from './rememberedPayment.script';

export const fail = (message: Value): Steps => [answer('onError', message)];
export const noCustomer = fail('No pudimos consultar tus datos de pago. Inténtalo de nuevo.');

/** A payment by card outlives the attempt to order, so that nobody pays twice. */
export const KEPT = 'pago liquidado';
const place = dbPath([KEPT, userId]);
export const earlier = (member: string) => out('earlier', member);

/** It has served its order. */
export const forgetPayment = deleteDataLocal({ updates: place });

/** Before the card is charged: the answer to a charge can get lost after the money has moved. */
export const keepPayment = (order: Value, then: Steps) =>
  setDataLocal(
    {
      updates: put(
        KEPT,
        userId,
        object({ orden: order, metodo: input('MetodoPago'), total: input('total'), desde: now }),
      ),
    },
    { successProcess: then, errorProcess: noCustomer },
  );

/** The charge that is open grows no younger by another try. */
export const keepTime = (time: Value) =>
  setDataLocal({ updates: put(KEPT, userId, 'desde', time) });

export const ifKept = (kept: Steps, none: Steps) =>
  as(
    'earlier',
    getDataLocal({ pathOnLS: place }, { successProcess: kept, onNoData: none, errorProcess: none }),
  );

export const UNSURE = fail(
  'No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces',
);

interface Answers {
  paid: Steps;
  /** The bank may still be at work. */
  notPaid: Steps;
  /** It waits for the shopper on a page of her bank's, to which the app has no way. */
  unconfirmed: Steps;
  /** Nothing can be paid on it any more, or the service knows no such order. */
  ended: Steps;
  /** The service cannot be reached, or has a fault of its own, which it tells like a refusal. */
  unanswered?: Steps;
}
export const askWhetherPaid = (order: Value, { unanswered = UNSURE, ...answers }: Answers) =>
  as(
    'asked',
    conekta.getOrder(
      { 'Id Orden': order },
      {
        success: [runCode(stateOfPayment, { order: result('data') }, answers)],
        error: [when(result('type'), '==', 'resource_not_found_error', answers.ended, unanswered)],
      },
    ),
  );
/** For `paid`. */
export const chargeId = out('asked', 'data.charges.data.0.id');
/** For `notPaid`. */
export const chargesMade = out('asked', 'data.charges.data');
