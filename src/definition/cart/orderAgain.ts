import { answer, dbPath, given, input, put, result, type Steps } from '../author';
import { settleSent } from '../checkout/arrivedOrder';
import { recordId } from '../ids';
import { getDataLocal, setDataLocal } from '../kinds';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { toast } from '../steps';

import { addLines } from './orderAgain.script';
import { CART } from './quantity';

const failed: Steps = [answer('onError')];

export const bodies: Bodies = {
  // first settles the last order if it has arrived: otherwise this would count as its retry
  orderAgain: [settleSent({ then: addToCart() })],
};

/** Adds the lines at their old prices, because the cart page updates prices and stock itself. */
function addToCart() {
  return given(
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
      there: [toast('Ya está en tu carrito'), answer('onOk')],
      added: [
        setDataLocal(
          { updates: put(CART, result()) },
          { successProcess: [toast('Agregado al carrito'), answer('onOk')], errorProcess: failed },
        ),
      ],
    },
  );
}
