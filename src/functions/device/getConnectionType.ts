import type { CallableArgs } from '@/processor/types';
import { getConnectionKind } from '@/shell/platform/network';

const CALLBACKS: Record<string, string | undefined> = {
  none: 'offline',
  wifi: 'wifi',
  cellular: 'data',
};

/** Runs the callback for the current type of connection. Some types have no callback. */
export async function getConnectionType({ callbacks, executeProcesses }: CallableArgs) {
  const name = CALLBACKS[await getConnectionKind()];
  if (name) void executeProcesses(undefined, callbacks[name]);
}
