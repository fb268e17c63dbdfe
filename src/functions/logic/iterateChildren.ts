import type { Control } from '@/definition/controlRecords';
import type { CallableArgs } from '@/processor/types';
import { valueIsArray, valueIsRecord } from '@/shell/values';

/** Runs a list for each direct child of the wanted tags, such as the stars of a rating. */
export async function callableIterateChildren(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, store } = args;
  const { parent, tags } = entryVars;
  if (!valueIsRecord(parent) || !valueIsArray(parent.controls) || !valueIsArray(tags)) return;
  for (const child of parent.controls as (Control | string)[]) {
    const id = typeof child === 'string' ? child : child.id;
    // The parent may have been read before earlier steps changed its children.
    const control = store.getState().flattedControls.get(id)?.control;
    if (control && tags.includes(control.tag)) {
      await executeProcesses(functionId, callbacks.onIteration, control);
    }
  }
}
