import { answer, input, last } from '../../author';
import { arithmetic } from '../../kinds';
import type { Bodies } from '../../processes';

export const bodies: Bodies = {
  // no page charges this fee
  serviceFee: [
    arithmetic({ a: input('Subtotal'), b: '0.036', operator: '*' }),
    arithmetic({ a: last(), b: 3, operator: '+' }),
    answer('Resultado', last()),
  ],
};
