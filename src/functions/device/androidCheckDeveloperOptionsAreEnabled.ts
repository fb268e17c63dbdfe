import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { corvaneCheckDeveloperMode } from '@/shell/platform/developerOptions';

/** Reports whether the phone's developer options are on, with a callback for each answer. */
export async function callableAndroidCheckDeveloperOptionsAreEnabled(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses } = args;
  const answer = await corvaneCheckDeveloperMode.checkIfDeveloperModeIsEnabled();
  const name = answer === 1 ? KEYS.YES : answer === 0 ? KEYS.NO : KEYS.ERROR;
  void executeProcesses(functionId, callbacks[name]);
}
