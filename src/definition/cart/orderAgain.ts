import { getDataLocal, setDataLocal } from '../builtInFunctions';
import { cleanUpRememberedOrder } from '../checkout/arrivedOrder';
import { dbPath, input, put, result, runCallback, withId, type Steps } from '../dsl';
import { recordId } from '../ids';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { toast } from '../steps';

import { addLines } from './orderAgain.script';
import { CART } from './quantity';

const failed: Steps = [runCallback('onError')];

export const bodies: Bodies = {
  // first forgets the remembered order if it has reached the store's database: otherwise, ordering
  // the same products again would count as a retry
  orderAgain: [cleanUpRememberedOrder({ then: addToCart() })],
};

/** Adds the lines at their old prices, because the cart page updates prices and stock itself. */
function addToCart() {
  return withId(
    recordId('cart with an earlier order'),
    getDataLocal(
      { pathOnLS: dbPath([CART]), isRealTime: false },
      { successProcess: [takeOver()], onNoData: [takeOver()], errorProcess: failed },
    ),
  );
}

function takeOver() {
  return runCode(
    addLines,
    { cart: result(), lines: input('Carrito') },
    {
      failed,
      there: [toast('Ya está en tu carrito'), runCallback('onOk')],
      added: [
        setDataLocal(
          { updates: put(CART, result()) },
          {
            successProcess: [toast('Agregado al carrito'), runCallback('onOk')],
            errorProcess: failed,
          },
        ),
      ],
    },
  );
}
