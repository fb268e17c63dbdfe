import { readOnce } from '@/processor/database/readOnce';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { getValueByPathFromUnknown, valueIsRecord, valueIsString } from '@/shell/values';

import { memberReference } from './memberReference';
import { publicMember } from './publicMember';

async function readMember(args: CallableArgs) {
  const { appId, userId } = args.entryVars;
  if (!valueIsString(appId)) throw new Error(`Invalid appId ${textOf(appId)}`);
  if (!valueIsString(userId)) throw new Error(`Invalid userId ${textOf(userId)}`);
  if (!userId.trim()) throw new Error('Empty userId');
  const member: unknown = (await readOnce(memberReference(args, [userId], appId))).val();
  if (!valueIsRecord(member)) throw new Error('No user found');
  return publicMember(member);
}

/** Reports one member of the given app of the project. */
export async function callableGetUserOtherApp(args: CallableArgs) {
  const { callbacks, executeProcesses, functionId } = args;
  try {
    const member = await readMember(args);
    void executeProcesses(functionId, callbacks.successProcess, member);
  } catch (error) {
    const message = getValueByPathFromUnknown(error, ['message']);
    void executeProcesses(functionId, callbacks.errorProcess, message);
  }
}
