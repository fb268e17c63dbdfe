import { arithmetic } from '../../builtInFunctions';
import { input, last, runCallback } from '../../dsl';
import type { Bodies } from '../../processes';

export const bodies: Bodies = {
  // no page charges this fee
  serviceFee: [
    arithmetic({ a: input('Subtotal'), b: '0.036', operator: '*' }),
    arithmetic({ a: last(), b: 3, operator: '+' }),
    runCallback('Resultado', last()),
  ],
};
