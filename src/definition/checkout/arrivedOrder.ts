import { getDataDB, getDataLocal, setDataLocal } from '../builtInFunctions';
import { CART } from '../cart/quantity';
import {
  as,
  call,
  compute,
  dbPath,
  last,
  out,
  puts,
  result,
  returnValue,
  run,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { processes } from '../processes';
import { runCode } from '../scripts';
import { modify, when } from '../steps';

import { notOrdered } from './arrivedOrder.script';
import { acquireOrderLock, releaseOrderLock } from './confirmedOrder';
import { wordFields, type OrderMember } from './orderRecord';
import { forgetOrderUpdates, ifOrderRemembered, ifStillRemembered } from './rememberedOrder';

const restOfCart = (ordered: Value) =>
  compute(
    getDataLocal(
      { pathOnLS: dbPath([CART]) },
      {
        successProcess: [runCode(notOrdered, { cart: result(), ordered }), returnValue(last())],
        onNoData: [returnValue()],
        errorProcess: [returnValue()],
      },
    ),
  );

/**
 * Cleans up after an order that has reached the store's database: removes its products from the
 * cart, forgets the order and its payment, and clears the notes, so that none of them count for the
 * next order.
 */
export const cleanUpOrder = (products: Value, then: Steps, otherwise: Steps = []) =>
  setDataLocal(
    { updates: puts([CART, restOfCart(products)], ...forgetOrderUpdates) },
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

/** Notifies the store of a new order: the app may have closed before it could do so. */
const tellStore = when(arrived('Status'), '==', 'Solicitud', [
  call(processes.notifyStore, { 'Negocio id': arrived('Negocio id'), 'id pedido': out('sent') }),
]);

interface Settling {
  /** Keeps listening while the page is open, in case the order reaches the database later. */
  isLive?: boolean;
  onArrived?: Steps;
  /**
   * Runs at the end, with or without an order to clean up. Needs a fixed id, because several
   * callbacks run it.
   */
  then?: Step;
}

/**
 * Looks for the remembered order in the store's database and cleans up if it is there. This is
 * needed if the app closed before it got the confirmation. Otherwise, the products would stay in
 * the cart, and ordering them again would count as a retry of the old order.
 */
export const cleanUpRememberedOrder = ({ isLive, onArrived = [], then }: Settling) => {
  const next = then ? [run(then)] : [];
  const end = [releaseOrderLock, ...next];
  // releases the lock first, so that the next order does not wait for the notification
  const settled = [releaseOrderLock, tellStore, ...onArrived, ...next];
  const settle = cleanUpOrder(arrived('Productos'), settled, end);
  const lookForOrder = getDataDB(
    { pathOnDb: dbPath(['Pedidos', out('sent')]), isRealTime: isLive },
    {
      successProcess: [
        // does not clean up while another tab is placing an order, because that tab checks the
        // remembered order itself
        acquireOrderLock([ifStillRemembered(out('sent'), [settle], end)], next),
      ],
      onNoData: next,
      errorProcess: next,
    },
  );
  return ifOrderRemembered([as('order', lookForOrder)], then);
};
