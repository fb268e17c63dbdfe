import { as, give, input, last, out, type Steps, type Value } from '../author';
import { arithmetic, forEach, setPageValue } from '../kinds';
import { closeLoader, runScript } from '../steps';

/** Adds the lines up in the page value `Subtotal`; `then` finds the sum there. */
export const addUpLines = (lines: Value, then: Steps): Steps => [
  setPageValue({ key: 'Subtotal', value: '0' }),
  // no step of a turn may wait: answers to two quick changes would add up in one sum
  as(
    'line',
    forEach(
      { collection: lines, sync: 'sync' },
      {
        onIteration: [
          arithmetic({ a: input('Subtotal'), b: out('line', 'item.Total'), operator: '+' }),
          setPageValue({ key: 'Subtotal', value: last() }),
          give(),
        ],
        onDone: [
          // 71.33 + 63.12 + … must not fall short of a limit by a trillionth
          runScript('return Math.round(args.sum * 1e6) / 1e6;', { sum: input('Subtotal') }),
          setPageValue({ key: 'Subtotal', value: last() }),
          ...then,
        ],
        onError: [closeLoader()],
        onNonIterableCollection: [closeLoader()],
      },
    ),
  ),
];
