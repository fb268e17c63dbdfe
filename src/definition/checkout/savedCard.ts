import { input, result, type Steps, type Value } from '../author';
import { mayHave } from '../services/conekta';
import { runScript } from '../steps';

import { fail } from './rememberedPayment';

/**
 * Stands in the answer about the customer. Her other phone may have deleted the card; an order that
 * was sent to be paid before may be paid all the same.
 */
export const unlessCardIsGone = (order: Value, then: Steps) =>
  runScript(
    `${mayHave}
const { cards, card, order } = args;
const isGone = !order && cards && !mayHave(cards, card);
corvane.fn.callCallback(isGone ? 'gone' : 'there');`,
    { cards: result('data.payment_sources.data'), card: input('PagoID'), order },
    { gone: fail('Tu tarjeta ya no está guardada. Elige otra forma de pago.'), there: then },
  );
