import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import { getNumberFromUnknown } from '@/shell/values';

type Comparison = (a: unknown, b: unknown) => boolean;

const isObject = (value: unknown) => typeof value === 'object' && value !== null;

const looselyEqual: Comparison = (a, b) => {
  if (isObject(a) && isObject(b)) return a === b;
  // eslint-disable-next-line eqeqeq -- flows expect "5" and 5 to be equal
  return (isObject(a) ? textOf(a) : a) == (isObject(b) ? textOf(b) : b);
};

const ordered =
  (compare: (a: number, b: number) => boolean): Comparison =>
  (a, b) =>
    compare(getNumberFromUnknown(a), getNumberFromUnknown(b));

const COMPARISONS = new Map<unknown, Comparison>([
  ['==', looselyEqual],
  ['!=', (a, b) => !looselyEqual(a, b)],
  ['===', (a, b) => a === b],
  ['!==', (a, b) => a !== b],
  ['<', ordered((a, b) => a < b)],
  ['<=', ordered((a, b) => a <= b)],
  ['>', ordered((a, b) => a > b)],
  ['>=', ordered((a, b) => a >= b)],
]);

/** Runs `successProcess` if the comparison is true, `errorProcess` if it is false or fails. */
export const conditionalBuilder =
  () =>
  ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { a, b, operator } = entryVars;
    let holds: boolean;
    try {
      holds = COMPARISONS.get(operator)?.(a, b) ?? false;
    } catch (error) {
      void executeProcesses(functionId, callbacks.errorProcess, failureText(error));
      return undefined;
    }
    void executeProcesses(
      functionId,
      holds ? callbacks.successProcess : callbacks.errorProcess,
      holds,
    );
    return holds;
  };
