import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { corvaneCheckDeveloperMode } from '@/shell/platform/developerOptions';

/** Runs a callback that depends on whether the phone's developer options are on. */
export async function callableAndroidCheckDeveloperOptionsAreEnabled(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses } = args;
  const answer = await corvaneCheckDeveloperMode.checkIfDeveloperModeIsEnabled();
  const name = answer === 1 ? KEYS.YES : answer === 0 ? KEYS.NO : KEYS.ERROR;
  void executeProcesses(functionId, callbacks[name]);
}
