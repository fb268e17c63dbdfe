import type { CallableArgs } from '@/processor/types';
import { getConnectionKind } from '@/shell/platform/network';

const CALLBACKS: Record<string, string | undefined> = {
  none: 'offline',
  wifi: 'wifi',
  cellular: 'data',
};

/** Runs the callback for the type of connection, if there is one. */
export async function getConnectionType({ callbacks, executeProcesses }: CallableArgs) {
  const name = CALLBACKS[await getConnectionKind()];
  if (name) void executeProcesses(undefined, callbacks[name]);
}
