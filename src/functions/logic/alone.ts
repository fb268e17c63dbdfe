import type { CallableArgs } from '@/processor/types';
import { beginAlone } from '@/shell/platform/aloneInBrowser';
import { textOf } from '@/shell/textForms';

/**
 * Begins what only one may do at a time, until `endAlone`. While this window is at it already,
 * nothing happens; while another one is, `onTaken` runs.
 */
export async function startAlone(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const { root } = processor;
  const name = textOf(entryVars.name);
  if (root.appParams[name]) return;
  root.setAppParam(name, true);
  const end = await beginAlone(name);
  root.setAppParam(name, end);
  void executeProcesses(functionId, end ? callbacks.onAlone : callbacks.onTaken);
}

export function endAlone({ entryVars, processor: { root } }: CallableArgs) {
  const name = textOf(entryVars.name);
  const end = root.appParams[name];
  root.setAppParam(name, undefined);
  if (typeof end === 'function') end();
}
