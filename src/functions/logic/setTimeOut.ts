import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

import { alertError } from './faults';

const MOST_SECONDS = 20;

/** Runs `onDone` after some seconds, even if the shopper has left the page by then. */
export function setTimeOutBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const { root } = processor;
  let seconds: number;
  try {
    seconds = getIntegerFromUnknown(entryVars.delay);
  } catch (error) {
    alertError(processor, 'Invalid number', failureText(error));
    return;
  }
  if (seconds > MOST_SECONDS) {
    const reason = `Your delay ${seconds} must be less than or equal to ${MOST_SECONDS} seconds`;
    alertError(processor, 'Invalid delay', reason);
    return;
  }
  root.registerTimeout(() => void executeProcesses(functionId, callbacks.onDone), seconds * 1_000);
}
