import { set } from '@/processor/database/writes';
import type { CallableArgs } from '@/processor/types';
import { valueIsString } from '@/shell/values';

import { checkMemberField } from './memberField';
import { memberReference } from './memberReference';

/** Changes name, phone or picture of any member, but cannot clear them. */
export async function callableUpdateDataFromOtherUser(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId } = args;
  const { userId, key, value, targetAppId } = entryVars;
  const fail = (error: unknown) => void executeProcesses(functionId, callbacks.errorProcess, error);

  if (!userId || !value || !key || !valueIsString(key)) {
    return fail({ message: 'All entry vars are required.' });
  }
  try {
    checkMemberField(key, value);
    const otherApp = valueIsString(targetAppId) && targetAppId ? targetAppId : undefined;
    await set(memberReference(args, [userId, key], otherApp), value);
  } catch (error) {
    return fail(error);
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
