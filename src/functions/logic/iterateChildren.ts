import type { Control } from '@/definition/controlRecords';
import type { CallableArgs } from '@/processor/types';
import { valueIsArray, valueIsRecord } from '@/shell/values';

/** Runs `onIteration` for each direct child with one of the tags, such as the stars of a rating. */
export async function callableIterateChildren(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, store } = args;
  const { parent, tags } = entryVars;
  if (!valueIsRecord(parent) || !valueIsArray(parent.controls) || !valueIsArray(tags)) return;
  for (const child of parent.controls as (Control | string)[]) {
    const id = typeof child === 'string' ? child : child.id;
    // Reads the child from the store, because `parent` may be older than its latest changes.
    const control = store.getState().flattedControls.get(id)?.control;
    if (control && tags.includes(control.tag)) {
      await executeProcesses(functionId, callbacks.onIteration, control);
    }
  }
}
