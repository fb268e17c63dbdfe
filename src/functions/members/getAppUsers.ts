import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

import { reportMembers } from './getAllUsers';

/** Reports the members of another app of the project. */
export async function callableGetAppUsers(args: CallableArgs) {
  const { targetAppId } = args.entryVars;
  if (valueIsString(targetAppId) && targetAppId) return reportMembers(args, targetAppId);
  const failure = new Error(`Invalid targetAppId ${textOf(targetAppId)}`);
  void args.executeProcesses(args.functionId, args.callbacks.errorProcess, failure);
}
