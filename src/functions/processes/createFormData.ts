import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

export const formDataCallableCreate = (entryVars: CallableArgs['entryVars']) => {
  const data = entryVars[KEYS.DATA];
  return valueIsRecord(data) ? data : undefined;
};

/** A form body with one field for each member, for a later request. */
export function createFormDataCallable({ entryVars }: CallableArgs) {
  const data = formDataCallableCreate(entryVars);
  if (!data) return undefined;
  const form = new FormData();
  // Phones take a file as a record with its address, which the browser's types do not know.
  for (const [name, value] of Object.entries(data)) form.append(name, value as string);
  return form;
}
