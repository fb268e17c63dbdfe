import type { CallableArgs } from '@/processor/types';
import { acquireTabLock } from '@/shell/platform/tabLock';
import { textOf } from '@/shell/textForms';

/**
 * Maps the name of each lock to the function that releases it. The function is undefined until the
 * browser has granted the lock.
 */
const locks = new Map<string, (() => void) | undefined>();

/**
 * Acquires a lock that `endAlone` releases. Does nothing if this tab already holds it; runs
 * `onTaken` if another tab does.
 */
export async function startAlone(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const name = textOf(entryVars.name);
  if (locks.has(name)) return;
  locks.set(name, undefined);
  const end = await acquireTabLock(name);
  if (end) locks.set(name, end);
  else locks.delete(name);
  void executeProcesses(functionId, end ? callbacks.onAlone : callbacks.onTaken);
}

export function endAlone({ entryVars }: CallableArgs) {
  const name = textOf(entryVars.name);
  locks.get(name)?.();
  locks.delete(name);
}
