import type { CallableArgs } from '@/processor/types';
import { valueIsArrayOfAssertion, valueIsString } from '@/shell/values';

/** Shows pictures over the whole screen. */
export function callableOpenImageViewer(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const urls = valueIsString(entryVars.urls) ? [entryVars.urls] : entryVars.urls;
  if (valueIsArrayOfAssertion(valueIsString)(urls)) {
    processor.root.openImageViewer({ isOpened: true, urls });
    return;
  }
  processor.root.openImageViewer({ isOpened: false });
  const reason = 'Invalid urls, should be an array of strings or an string';
  void executeProcesses(functionId, callbacks?.onError, reason);
}
