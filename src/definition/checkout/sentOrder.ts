import {
  as,
  dbPath,
  now,
  out,
  put,
  result,
  run,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { deleteDataLocal, getDataDB, getDataLocal, setDataLocal } from '../kinds';
import { runScript } from '../steps';

import { forgetPayment } from './cardPayment';

/** The order on its way to the database, by member: the app can end before it hears of its end. */
export const SENT = 'pedido enviado';

export const keepSent = (order: Value) => setDataLocal({ updates: put(SENT, userId, order) });
export const forgetSent = deleteDataLocal({ updates: dbPath([SENT, userId]) });

interface Attempt {
  cart: Value;
  total: Value;
  /** An earlier attempt brought this very order to the database after all. */
  arrived: (order: Value) => Steps;
  /** A record with an id: several ways lead to it. */
  missing: Step;
  failed: Steps;
}

/** The same cart at the same price, sent today, is the same order. */
const compareOrders = ({ cart, total }: Attempt, same: Steps, other: Steps) =>
  runScript(
    `
const { order, cart, total, now } = args;
const lines = (products) => Object.keys(products || {}).sort()
  .map((key) => [key, products[key].Cantidad, products[key].Total].join(':')).join();
const isSame = Number(order.Total) === Number(total) && now - order['Time pedido'] < 86400000
  && lines(order.Productos) === lines(cart);
corvane.fn.callCallback(isSame ? 'same' : 'other');`,
    { order: result(), cart, total, now },
    { same, other },
  );

export const findSent = (attempt: Attempt) => {
  const missing = run(attempt.missing);
  return as(
    'sent',
    getDataLocal(
      { pathOnLS: dbPath([SENT, userId]) },
      {
        onNoData: [attempt.missing],
        errorProcess: [missing],
        successProcess: [
          getDataDB(
            { pathOnDb: dbPath(['Pedidos', out('sent')]) },
            {
              onNoData: [missing],
              errorProcess: attempt.failed,
              successProcess: [
                compareOrders(attempt, attempt.arrived(out('sent')), [
                  // what was paid went into that order
                  forgetSent,
                  forgetPayment,
                  missing,
                ]),
              ],
            },
          ),
        ],
      },
    ),
  );
};
