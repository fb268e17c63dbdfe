import type { CallableArgs } from '@/processor/types';
import { beginAlone } from '@/shell/platform/aloneInBrowser';
import { textOf } from '@/shell/textForms';

/** Not among the values of the app: those go with the member, who may be signed out in another tab. */
const underWay = new Map<string, (() => void) | undefined>();

/**
 * Begins what only one may do at a time, until `endAlone`. While this window is at it already,
 * nothing happens; while another one is, `onTaken` runs.
 */
export async function startAlone(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const name = textOf(entryVars.name);
  if (underWay.has(name)) return;
  underWay.set(name, undefined);
  const end = await beginAlone(name);
  if (end) underWay.set(name, end);
  else underWay.delete(name);
  void executeProcesses(functionId, end ? callbacks.onAlone : callbacks.onTaken);
}

export function endAlone({ entryVars }: CallableArgs) {
  const name = textOf(entryVars.name);
  underWay.get(name)?.();
  underWay.delete(name);
}
