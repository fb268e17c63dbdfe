import type { CallableArgs } from '@/processor/types';

/** Opens the page's bottom menu, or closes an open one; with `close` it only closes. */
export function callableToggleBottomMenu(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, processor } = args;
  const { root } = processor;
  if (root.getIsBottomMenuOpened()) root.setIsBottomMenuOpened(false);
  else if (!entryVars.close) root.setIsBottomMenuOpened(true);
  void executeProcesses(undefined, callbacks.successProcess);
}
