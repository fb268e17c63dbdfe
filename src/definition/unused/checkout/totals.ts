import { arithmetic } from '../../builtInFunctions';
import { input, last, runCallback } from '../../dsl';
import type { Bodies } from '../../processes';

export const bodies: Bodies = {
  // No page shows this fee. The process is only kept because its id is known outside this project.
  serviceFee: [
    arithmetic({ a: input('Subtotal'), b: '0.036', operator: '*' }),
    arithmetic({ a: last(), b: 3, operator: '+' }),
    runCallback('Resultado', last()),
  ],
};
