import {
  as,
  compute,
  dbPath,
  give,
  input,
  last,
  now,
  out,
  put,
  result,
  userId,
  type Value,
} from '../author';
import { deleteDataLocal, getDataDB, getDataLocal, setDataLocal } from '../kinds';
import { runScript } from '../steps';

/** The order on its way to the database, by member: the app can end before it hears of its end. */
const SENT = 'pedido enviado';

export const keepSent = (order: Value) => setDataLocal({ updates: put(SENT, userId, order) });
export const forgetSent = deleteDataLocal({ updates: dbPath([SENT, userId]) });

/** The same cart at the same price, sent today, is the same order. Returns its id, or "". */
const sameOrder = (id: Value, order: Value, cart: Value) =>
  runScript(
    `
const { id, order, cart, total, now } = args;
const lines = (products) => Object.keys(products || {}).sort()
  .map((key) => [key, products[key].Cantidad, products[key].Total].join(':')).join();
const isSame = Number(order.Total) === Number(total) && now - order['Time pedido'] < 86400000
  && lines(order.Productos) === lines(cart);
return isSame ? id : '';`,
    { id, order, cart, total: input('Total'), now },
  );

/** The id of the order, when an earlier attempt brought it to the database after all. */
export const arrivedOrder = (cart: Value) =>
  compute(
    as(
      'sent',
      getDataLocal(
        { pathOnLS: dbPath([SENT, userId]) },
        {
          onNoData: [give('')],
          errorProcess: [give('')],
          successProcess: [
            getDataDB(
              { pathOnDb: dbPath(['Pedidos', out('sent')]) },
              {
                onNoData: [give('')],
                errorProcess: [give('')],
                successProcess: [sameOrder(out('sent'), result(), cart), give(last())],
              },
            ),
          ],
        },
      ),
    ),
  );
