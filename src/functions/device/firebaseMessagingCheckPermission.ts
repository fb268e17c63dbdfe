import type { CallableArgs } from '@/processor/types';
import { localNotifications } from '@/shell/platform/localNotifications';
import { MessagingPermission } from '@/shell/platform/messaging.types';

const { NOT_DETERMINED, DENIED, AUTHORIZED, PROVISIONAL, EPHEMERAL } = MessagingPermission;

const SYSTEM_LISTS: Record<string, string | undefined> = {
  blocked: 'ad',
  denied: 'ad',
  unavailable: 'ac',
  limited: 'ac',
};
const MESSAGING_LISTS: Record<number, string | undefined> = {
  [NOT_DETERMINED]: 'ac',
  [DENIED]: 'ad',
  [AUTHORIZED]: 'ae',
  [PROVISIONAL]: 'af',
  [EPHEMERAL]: 'ag',
};

/** Runs the callback for the current notification permission, and then `ah` in any case. */
export async function callableFirebaseMessagingCheckPermission(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses, processor } = args;
  const { platformOS, firebase } = processor.root;
  const run = (list?: string) => list && void executeProcesses(functionId, callbacks[list]);

  if (platformOS === 'android') run(SYSTEM_LISTS[await localNotifications.getPermission()]);
  const status = await firebase
    .messaging()
    .hasPermission()
    .catch(() => NOT_DETERMINED);
  run(MESSAGING_LISTS[status]);
  void executeProcesses(functionId, callbacks.ah, status);
}
