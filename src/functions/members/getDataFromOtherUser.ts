import { readOnce } from '@/processor/database/readOnce';
import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

import { memberReference } from './memberReference';
import { publicMember } from './publicMember';

/** Reports one member of this app, or an empty record if there is no such member. */
export async function getDataFromOtherUserBuilder(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId } = args;
  const { userId } = entryVars;
  try {
    const member: unknown = userId
      ? (await readOnce(memberReference(args, [userId]))).val()
      : undefined;
    const shown = valueIsRecord(member) ? publicMember(member) : {};
    void executeProcesses(functionId, callbacks.successProcess, shown);
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, error);
  }
}
