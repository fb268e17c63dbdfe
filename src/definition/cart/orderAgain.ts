import { answer, as, input, out, put, type Steps } from '../author';
import { forEach, setDataLocal } from '../kinds';
import type { Bodies } from '../processes';
import { toast } from '../steps';

import { CART } from './quantity';

const failed: Steps = [answer('onError')];

export const bodies: Bodies = {
  // the cart's own check brings stock and prices up to date
  orderAgain: [
    as(
      'line',
      forEach(
        { collection: input('Carrito'), sync: 'sync' },
        {
          onIteration: [
            setDataLocal({ updates: put(CART, out('line', 'key'), out('line', 'item')) }),
          ],
          onDone: [toast('Agregado al carrito'), answer('onOk')],
          onError: failed,
          onNonIterableCollection: failed,
        },
      ),
    ),
  ],
};
