import { lookForCard } from '../cards/lookForCard';
import { compute, input, returnValue, type Steps, type Value } from '../dsl';
import { runScript, when } from '../steps';

import { fail } from './rememberedPayment';

/**
 * Fails if the card was deleted, for example on another phone. `cards` is the list in the customer's
 * record. A retry, which has an `order`, continues, as the card may already be charged.
 */
export const unlessCardIsGone = (cards: Value, order: Value, then: Steps) =>
  when(
    isGone(cards, order),
    '==',
    true,
    fail('Tu tarjeta ya no está guardada. Elige otra forma de pago.'),
    then,
  );

/** The customer's record lists at most five cards, and has no list if there are none. */
function isGone(cards: Value, order: Value) {
  const there = [returnValue(false)];
  const gone = [returnValue(true)];
  return compute(
    runScript(
      `
const { cards, card, order } = args;
const { data = [], has_more } = cards || {};
const isThere = order || data.some(({ id }) => id === card);
corvane.fn.callCallback(isThere ? 'there' : has_more ? 'unknown' : 'gone');`,
      { cards, card: input('PagoID'), order },
      { there, gone, unknown: [lookForCard(input('PagoID'), { there, gone, unknown: there })] },
    ),
  );
}
