import { answer, dbPath, input, put, result, type Steps } from '../author';
import { getDataLocal, setDataLocal } from '../kinds';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { toast } from '../steps';

import { addLines } from './orderAgain.script';
import { CART } from './quantity';

const failed: Steps = [answer('onError')];

const takeOver = runCode(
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

export const bodies: Bodies = {
  // the cart's own check brings stock and prices up to date
  orderAgain: [
    getDataLocal(
      { pathOnLS: dbPath([CART]), isRealTime: false },
      { successProcess: [takeOver], onNoData: [takeOver], errorProcess: failed },
    ),
  ],
};
