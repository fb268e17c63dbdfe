import { answer, dbPath, input, put, result, type Steps } from '../author';
import { getDataLocal, setDataLocal } from '../kinds';
import type { Bodies } from '../processes';
import { runScript, toast } from '../steps';

import { CART, QUANTITY_OF } from './quantity';

const failed: Steps = [answer('onError')];

/** Of a product that the cart has too the larger quantity stays; grams and pieces do not compare. */
const addLines = runScript(
  `${QUANTITY_OF}
const { cart = {}, lines } = args;
if (!lines || typeof lines !== 'object') return corvane.fn.callCallback('failed');
const hasEnough = (one, other) =>
  one && (one.Unidad !== other.Unidad || quantityOf(one) >= quantityOf(other));
const added = {};
Object.keys(lines).forEach((place) => {
  // older orders hold their lines as a list: the cart knows them by their product
  const key = /^\\d+$/.test(place) && lines[place] ? lines[place].Codigo + 'WEKO' : place;
  if (hasEnough(cart[key], lines[place])) return;
  const { Comentarios } = cart[key] || {};
  added[key] = Object.assign({}, lines[place], Comentarios && { Comentarios });
});
const isNew = Object.keys(added).length > 0;
corvane.fn.callCallback(isNew ? 'added' : 'there', Object.assign({}, cart, added));`,
  { cart: result(), lines: input('Carrito') },
  {
    failed,
    there: [toast('Ya está en tu carrito'), answer('onOk')],
    added: [
      setDataLocal(
        { updates: put(CART, result()) },
        { successProcess: [toast('Agregado al carrito'), answer('onOk')], errorProcess: failed },
      ),
    ],
  },
);

export const bodies: Bodies = {
  // the cart's own check brings stock and prices up to date
  orderAgain: [
    getDataLocal(
      { pathOnLS: dbPath([CART]), isRealTime: false },
      { successProcess: [addLines], onNoData: [addLines], errorProcess: failed },
    ),
  ],
};
