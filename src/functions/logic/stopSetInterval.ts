import type { CallableArgs, RootProcessor } from '@/processor/types';
import { textOf } from '@/shell/textForms';

type IntervalId = Parameters<RootProcessor['stopInterval']>[0];

export function callableStopSetInterval(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const { intervalId } = entryVars;
  try {
    processor.root.stopInterval(intervalId as IntervalId);
    void executeProcesses(undefined, callbacks.done);
  } catch {
    const reason = `Invalid internal id: ${textOf(intervalId)}. It must to have only numbers`;
    void executeProcesses(functionId, callbacks.error, reason);
  }
}
