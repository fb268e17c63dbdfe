import type { CallableArgs } from '@/processor/types';
import { corvaneCheckDeveloperMode } from '@/shell/platform/developerOptions';

/** Runs `aj` if the phone's developer options are on, `ak` if they are off and `al` if unknown. */
export async function callableAndroidCheckDeveloperOptionsAreEnabled(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses } = args;
  const answer = await corvaneCheckDeveloperMode.checkIfDeveloperModeIsEnabled();
  const list = answer === 1 ? callbacks.aj : answer === 0 ? callbacks.ak : callbacks.al;
  void executeProcesses(functionId, list);
}
