import { alertFault } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

/** Sets a value that all pages read, for as long as the app runs. */
export function callableSetAppValue({ entryVars: { key, value }, processor }: CallableArgs) {
  if (valueIsString(key)) processor.root.setAppParam(key, value);
  else alertFault(processor, 'Invalid key to set app param', textOf(key));
}
