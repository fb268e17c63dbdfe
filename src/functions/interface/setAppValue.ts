import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

/** Sets a value that all pages can read. It is only kept in memory. */
export function callableSetAppValue({ entryVars: { key, value }, processor }: CallableArgs) {
  if (valueIsString(key)) processor.root.setAppParam(key, value);
  else alertError(processor, 'Invalid key to set app param', textOf(key));
}
