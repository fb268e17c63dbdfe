import { arithmetic } from '../../builtInFunctions';
import { input, last, runCallback } from '../../dsl';
import type { Bodies } from '../../processes';

export const bodies: Bodies = {
  // this shop charges no service fee, but the id of the process is known outside this project
  serviceFee: [
    arithmetic({ a: input('Subtotal'), b: '0.036', operator: '*' }),
    arithmetic({ a: last(), b: 3, operator: '+' }),
    runCallback('Resultado', last()),
  ],
};
