import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

function readRange({ start, end, interval }: Record<string, unknown>) {
  const read = (name: string, value: unknown) => {
    try {
      return getIntegerFromUnknown(value);
    } catch {
      throw new Error(`Invalid ${name} value: [${textOf(value)}]`);
    }
  };
  const range = { first: read('start', start), end: read('end', end), step: 1 };
  if (range.end < 1) throw new Error(`Invalid end value: [${range.end}], should be more than 0`);
  try {
    range.step = Math.max(1, getIntegerFromUnknown(interval));
  } catch {
    // Counts in steps of 1 if there is no valid interval.
  }
  return range;
}

/** Runs `onIteration` for each number of a range, one after the other. */
export const rangeIteratorBuilder =
  () =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    let range;
    try {
      range = readRange(entryVars);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, (error as Error).message);
      return;
    }
    const numbers: number[] = [];
    for (let number = range.first; number < range.end; number += range.step) {
      await executeProcesses(functionId, callbacks.onIteration, number);
      numbers.push(number);
    }
    await executeProcesses(functionId, callbacks.onFinish, numbers);
  };
