import { last, type Steps, type Value } from '../author';
import { runCode } from '../scripts';
import { set } from '../steps';

import { addUp, roundAmount } from './subtotal.script';

export const roundToCents = (amount: Value) => runCode(roundAmount, { amount });

/** Adds the lines up in the page value `Subtotal`; `then` finds the sum there. */
export const addUpLines = (lines: Value, then: Steps): Steps => [
  runCode(addUp, { lines }),
  set('Subtotal', last()),
  ...then,
];
