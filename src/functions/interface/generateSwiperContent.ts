import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { valueIsNullOrUndef } from '@/shell/values';

import { EvaluatedListInstructions, itemContextsOf, startListFill } from './listFill';

/** Fills a swiper with one slide for each element of `data`. */
export async function callableGenerateSwiperContent(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, processor } = args;
  const { data, swiperGenerationInstruction: instructions } = entryVars;
  const { alert } = processor.root;
  if (typeof data !== 'object' || data === null) return alert('Invalid list of data', textOf(data));
  if (!EvaluatedListInstructions(instructions)) {
    return alert('Invalid list instructions', textOf(instructions));
  }
  if (valueIsNullOrUndef(instructions.listControlId)) {
    return alert('Invalid list control id', textOf(instructions));
  }
  return startListFill({
    ...args,
    listInstructions: instructions,
    itemContexts: itemContextsOf(data, instructions.listOptions),
    onDone: () => void executeProcesses(undefined, callbacks.onDone),
  });
}
