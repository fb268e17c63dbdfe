import type { CallableArgs } from '@/processor/types';
import { failureMessage, textOf } from '@/shell/textForms';
import { getNumberFromUnknown, valueIsNullOrUndef, valueIsRecord } from '@/shell/values';

import { alertError } from './faults';

const numberOrZero = (value: unknown) => (value ? getNumberFromUnknown(value) : 0);
const isGiven = (value: unknown) => value === 0 || !!value;

const readExtras = (extras: unknown) =>
  Object.entries(valueIsRecord(extras) ? extras : {})
    .filter(([, value]) => !valueIsNullOrUndef(value))
    .map(([key, value]) => {
      try {
        return getNumberFromUnknown(value);
      } catch {
        throw new Error(`Invalid extra value: key[${key}], value: [${textOf(value)}]`);
      }
    });

const product = (factors: number[]) => factors.reduce((result, factor) => result * factor, 1);

function quotient(a: number, b: number, c: unknown) {
  if (!c) {
    if (b === 0) throw new Error('Cannot divie by 0 [B]');
    return a / b;
  }
  const second = getNumberFromUnknown(c);
  if (second === 0) throw new Error('Cannot divide by 0 [C]');
  return a / b / second;
}

function calculate({ a, b, c, operator, moreOperators }: Record<string, unknown>) {
  const [first, second] = [numberOrZero(a), numberOrZero(b)];
  const extras = readExtras(moreOperators);
  switch (operator) {
    case '+':
      return [second, numberOrZero(c), ...extras].reduce((sum, next) => sum + next, first);
    case '-':
      return [second, numberOrZero(c), ...extras].reduce((rest, next) => rest - next, first);
    case '*':
      // Some steps pass all factors as `moreOperators`: a missing `a` and `b` must not count as 0.
      if (extras.length > 0 && !isGiven(a) && !isGiven(b)) return product(extras);
      return product([first, second, c ? getNumberFromUnknown(c) : 1, ...extras]);
    case '/':
      return extras.reduce((rest, next) => rest / next, quotient(first, second, c));
    default:
      throw new Error(`Invalid operator [${textOf(operator)}]`);
  }
}

export function arithmeticOperation(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  try {
    const result = calculate(entryVars);
    void executeProcesses(functionId, callbacks.onResult, result);
    return result;
  } catch (error) {
    alertError(processor, 'Aritmetic error:', failureMessage(error));
    return undefined;
  }
}
