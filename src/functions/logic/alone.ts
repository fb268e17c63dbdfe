import type { CallableArgs } from '@/processor/types';
import { acquireTabLock } from '@/shell/platform/tabLock';
import { textOf } from '@/shell/textForms';

/** Locks held by this tab. A sign-out clears `appParams`, so locks kept there could never end. */
const underWay = new Map<string, (() => void) | undefined>();

/**
 * Acquires a lock that `endAlone` releases. Does nothing if this tab already holds it; runs
 * `onTaken` if another tab does.
 */
export async function startAlone(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const name = textOf(entryVars.name);
  if (underWay.has(name)) return;
  underWay.set(name, undefined);
  const end = await acquireTabLock(name);
  if (end) underWay.set(name, end);
  else underWay.delete(name);
  void executeProcesses(functionId, end ? callbacks.onAlone : callbacks.onTaken);
}

export function endAlone({ entryVars }: CallableArgs) {
  const name = textOf(entryVars.name);
  underWay.get(name)?.();
  underWay.delete(name);
}
