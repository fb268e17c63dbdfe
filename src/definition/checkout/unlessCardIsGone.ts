import { lookForCard } from '../cards/lookForCard';
import { compute, input, returnValue, type Steps, type Value } from '../dsl';
import { runScript, when } from '../steps';

import { fail } from './rememberedPayment';

/**
 * Fails if the card was deleted, for example on another phone. Otherwise runs `then`. `cards` is
 * the list in the customer's record at the card service. A retry already has a `paymentOrder`. It
 * always continues, because its card may already be charged.
 */
export const unlessCardIsGone = (cards: Value, paymentOrder: Value, then: Steps) =>
  when(
    isGone(cards, paymentOrder),
    '==',
    true,
    fail('Tu tarjeta ya no está guardada. Elige otra forma de pago.'),
    then,
  );

/**
 * Returns whether the card was deleted. The customer's record lists at most five cards, so
 * `lookForCard` may have to load the others.
 */
function isGone(cards: Value, paymentOrder: Value) {
  const there = [returnValue(false)];
  const gone = [returnValue(true)];
  return compute(
    runScript(
      `
const { cards, card, order } = args;
const { data = [], has_more } = cards || {};
const isThere = order || data.some(({ id }) => id === card);
corvane.fn.callCallback(isThere ? 'there' : has_more ? 'unknown' : 'gone');`,
      { cards, card: input('PagoID'), order: paymentOrder },
      { there, gone, unknown: [lookForCard(input('PagoID'), { there, gone, unknown: there })] },
    ),
  );
}
