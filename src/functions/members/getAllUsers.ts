import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';

import { getAppMembersReference } from './getAppMembersReference';
import { publicMembers } from './publicMember';

/** Reports the members of one app of the project. */
export async function reportMembers(args: CallableArgs, appId: string) {
  const { callbacks, executeProcesses, functionId, processor, store } = args;
  const projectId = appStateSelectProjectId(store.getState());
  try {
    const place = getAppMembersReference(processor.root.firebase.database(), projectId, appId);
    const members = publicMembers(await place.get());
    void executeProcesses(functionId, callbacks.successProcess, members);
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, error);
  }
}

export const callableGetAllUsers = (args: CallableArgs) =>
  reportMembers(args, appStateSelectAppId(args.store.getState()));
