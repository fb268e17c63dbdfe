import { compute, give, input, result, type Steps, type Value } from '../author';
import { lookForCard } from '../cards/lookForCard';
import { runScript, when } from '../steps';

import { fail } from './rememberedPayment';

/**
 * Stands in the answer about the customer. Her other phone may have deleted the card; an order that
 * was sent to be paid before may be paid all the same.
 */
export const unlessCardIsGone = (order: Value, then: Steps) =>
  when(
    isGone(order),
    '==',
    true,
    fail('Tu tarjeta ya no está guardada. Elige otra forma de pago.'),
    then,
  );

/** The customer's record names five cards at most, and no list of who has none. */
function isGone(order: Value) {
  const there = [give(false)];
  const gone = [give(true)];
  return compute(
    runScript(
      `
const { list, card, order } = args;
const { data = [], has_more } = list || {};
const isThere = order || data.some(({ id }) => id === card);
corvane.fn.callCallback(isThere ? 'there' : has_more ? 'unknown' : 'gone');`,
      { list: result('data.payment_sources'), card: input('PagoID'), order },
      { there, gone, unknown: [lookForCard(input('PagoID'), { there, gone, unknown: there })] },
    ),
  );
}
