import type { CallableArgs } from '@/processor/types';
import { getConnectionKind } from '@/shell/platform/network';

const LISTS: Record<string, string | undefined> = {
  none: 'offline',
  wifi: 'wifi',
  cellular: 'data',
};

/** Branches on the phone's connection; other kinds than these three run nothing. */
export async function getConnectionType({ callbacks, executeProcesses }: CallableArgs) {
  const list = LISTS[await getConnectionKind()];
  if (list) void executeProcesses(undefined, callbacks[list]);
}
