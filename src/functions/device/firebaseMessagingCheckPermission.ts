import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { localNotifications } from '@/shell/platform/localNotifications';
import { MessagingPermission } from '@/shell/platform/messaging.types';

const { NOT_DETERMINED, DENIED, AUTHORIZED, PROVISIONAL, EPHEMERAL } = MessagingPermission;

const SYSTEM_CALLBACKS: Record<string, string | undefined> = {
  blocked: KEYS.DENIED,
  denied: KEYS.DENIED,
  unavailable: KEYS.NOT_DETERMINED,
  limited: KEYS.NOT_DETERMINED,
};
const MESSAGING_CALLBACKS: Record<number, string | undefined> = {
  [NOT_DETERMINED]: KEYS.NOT_DETERMINED,
  [DENIED]: KEYS.DENIED,
  [AUTHORIZED]: KEYS.AUTHORIZED,
  [PROVISIONAL]: KEYS.PROVISIONAL,
  [EPHEMERAL]: KEYS.EPHEMERAL,
};

/** Runs the callback for the current notification permission, and then `ANY` in any case. */
export async function callableFirebaseMessagingCheckPermission(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses, processor } = args;
  const { platformOS, firebase } = processor.root;
  const run = (name?: string) => name && void executeProcesses(functionId, callbacks[name]);

  if (platformOS === 'android') run(SYSTEM_CALLBACKS[await localNotifications.getPermission()]);
  const status = await firebase
    .messaging()
    .hasPermission()
    .catch(() => NOT_DETERMINED);
  run(MESSAGING_CALLBACKS[status]);
  void executeProcesses(functionId, callbacks[KEYS.ANY], status);
}
