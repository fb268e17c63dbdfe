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
import { conekta } from '../services/conekta';
import { ifEmpty, when } from '../steps';

export const fail = (message: Value): Steps => [answer('onError', message)];
export const noCustomer = fail('No pudimos consultar tus datos de pago');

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
  notPaid: Steps;
  /** The service knows no such order. */
  unknown: Steps;
  /** The service cannot be reached. */
  unanswered?: Steps;
}
export const askWhetherPaid = (
  order: Value,
  { paid, notPaid, unknown, unanswered = UNSURE }: Answers,
) =>
  as(
    'asked',
    conekta.getOrder(
      { 'Id Orden': order },
      {
        success: [when(result('data.payment_status'), '==', 'paid', paid, notPaid)],
        error: [ifEmpty(result('details'), unanswered, unknown)],
      },
    ),
  );
/** For `paid`. */
export const chargeId = out('asked', 'data.charges.data.0.id');
