import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

const MOST_SECONDS = 20;

/** Runs `onDone` repeatedly until it is stopped or the page changes. */
export function callableSetInterval(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const { root } = processor;
  let seconds: number;
  try {
    seconds = getIntegerFromUnknown(entryVars.time);
  } catch (error) {
    root.alert('Invalid number', failureText(error));
    return;
  }
  if (seconds > MOST_SECONDS) {
    const time = textOf(entryVars.time);
    const reason = `Your time ${time} must be less than or equal to ${MOST_SECONDS} seconds`;
    root.alert('Invalid time', reason);
    return;
  }
  const run = () => void executeProcesses(undefined, callbacks.onDone);
  const intervalId = root.registerInterval(run, seconds * 1_000);
  void executeProcesses(functionId, callbacks.onRegister, intervalId);
}
