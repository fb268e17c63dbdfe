import type { CallableArgs } from '@/processor/types';
import { corvaneCheckDeveloperMode } from '@/shell/platform/developerOptions';

/** Branches on the phone's developer options: on `aj`, off `ak`, unknown `al`. */
export async function callableAndroidCheckDeveloperOptionsAreEnabled(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses } = args;
  const answer = await corvaneCheckDeveloperMode.checkIfDeveloperModeIsEnabled();
  const list = answer === 1 ? callbacks.aj : answer === 0 ? callbacks.ak : callbacks.al;
  void executeProcesses(functionId, list);
}
