import type { CallableArgs } from '@/processor/types';
import { getConnectionKind } from '@/shell/platform/network';

const LISTS: Record<string, string | undefined> = {
  none: 'offline',
  wifi: 'wifi',
  cellular: 'data',
};

/** Runs the callback for the type of connection, or none for types that `LISTS` lacks. */
export async function getConnectionType({ callbacks, executeProcesses }: CallableArgs) {
  const list = LISTS[await getConnectionKind()];
  if (list) void executeProcesses(undefined, callbacks[list]);
}
