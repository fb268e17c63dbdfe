import {
  as,
  call,
  compute,
  dbPath,
  give,
  last,
  out,
  puts,
  result,
  run,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { CART } from '../cart/quantity';
import { getDataDB, getDataLocal, setDataLocal } from '../kinds';
import { processes } from '../processes';
import { runCode } from '../scripts';
import { modify, when } from '../steps';

import { notOrdered } from './arrivedOrder.script';
import { endOrder, unlessUnderWay } from './confirmedOrder';
import { wordFields, type OrderMember } from './orderRecord';
import { forgotten, ifSent, whenSent } from './rememberedOrder';

const restOfCart = (ordered: Value) =>
  compute(
    getDataLocal(
      { pathOnLS: dbPath([CART]) },
      {
        successProcess: [runCode(notOrdered, { cart: result(), ordered }), give(last())],
        onNoData: [give()],
        errorProcess: [give()],
      },
    ),
  );

/** The store has the order: neither cart, payment nor words may go into another one. */
export const settleOrder = (products: Value, then: Steps, otherwise: Steps = []) =>
  setDataLocal(
    { updates: puts([CART, restOfCart(products)], ...forgotten) },
    {
      errorProcess: otherwise,
      successProcess: [
        ...Object.values(wordFields).map((field) => modify(field, 'value', '')),
        ...then,
      ],
    },
  );

export const ARRIVED = 'Tu pedido anterior sí llegó a la tienda: lo ves en Mis pedidos';

const arrived = (member: OrderMember) => out('order', member);

/** The app may have ended before it told the store. */
const tellStore = when(arrived('Status'), '==', 'Solicitud', [
  call(processes.notifyStore, { 'Negocio id': arrived('Negocio id'), 'id pedido': out('sent') }),
]);

interface Settling {
  /** Waits for an order that is still on its way, as long as the page shows. */
  isLive?: boolean;
  onArrived?: Steps;
  /** A record with an id: every way leads to it. */
  then?: Step;
}

/**
 * When the app ended before it heard that an order has arrived, the products still lie in the cart,
 * and who wants them once more would get no other order.
 */
export const settleSent = ({ isLive, onArrived = [], then }: Settling) => {
  const next = then ? [run(then)] : [];
  const end = [endOrder, ...next];
  // the next order need not wait for the store to be told
  const settled = [endOrder, tellStore, ...onArrived, ...next];
  const settle = settleOrder(arrived('Productos'), settled, end);
  const lookForOrder = getDataDB(
    { pathOnDb: dbPath(['Pedidos', out('sent')]), isRealTime: isLive },
    {
      successProcess: [
        // whoever is placing an order settles the one before, too
        unlessUnderWay([whenSent(out('sent'), [settle], end)], next),
      ],
      onNoData: next,
      errorProcess: next,
    },
  );
  return ifSent([as('order', lookForOrder)], then);
};
