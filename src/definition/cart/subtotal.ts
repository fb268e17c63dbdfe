import { as, give, input, last, out, type Steps, type Value } from '../author';
import { arithmetic, forEach } from '../kinds';
import { runCode } from '../scripts';
import { closeLoader, set, tryAgain } from '../steps';

import type { Line } from './line';
import { roundAmount } from './subtotal.script';

export const roundToCents = (amount: Value) => runCode(roundAmount, { amount });

const line = (member: keyof Line) => out('line', `item.${member}`);

/** Adds the lines up in the page value `Subtotal`; `then` finds the sum there. */
export const addUpLines = (lines: Value, then: Steps): Steps => [
  set('Subtotal', '0'),
  // no step of a turn may wait: answers to two quick changes would add up in one sum
  as(
    'line',
    forEach(
      { collection: lines, sync: 'sync' },
      {
        onIteration: [
          arithmetic({ a: input('Subtotal'), b: line('Total'), operator: '+' }),
          set('Subtotal', last()),
          give(),
        ],
        onDone: [
          // 71.33 + 63.12 + … must not fall short of a limit by a trillionth
          roundToCents(input('Subtotal')),
          set('Subtotal', last()),
          ...then,
        ],
        onError: [tryAgain],
        onNonIterableCollection: [closeLoader()],
      },
    ),
  ),
];
