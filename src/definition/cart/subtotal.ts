import { last, type Steps, type Value } from '../dsl';
import { runCode } from '../scripts';
import { set } from '../steps';

import { addUp, roundAmount } from './subtotal.script';

export const roundToCents = (amount: Value) => runCode(roundAmount, { amount });

/** Saves the sum of the lines as the page value `Subtotal`, and then runs `then`. */
export const addUpLines = (lines: Value, then: Steps): Steps => [
  runCode(addUp, { lines }),
  set('Subtotal', last()),
  ...then,
];
