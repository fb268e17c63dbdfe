import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { valueIsRecord } from '@/shell/values';

export const formDataCallableCreate = (entryVars: CallableArgs['entryVars']) => {
  const data = entryVars[KEYS.DATA];
  return valueIsRecord(data) ? data : undefined;
};

/** Builds a form body for a later request, with one field for each property of the data. */
export function createFormDataCallable({ entryVars }: CallableArgs) {
  const data = formDataCallableCreate(entryVars);
  if (!data) return undefined;
  const form = new FormData();
  // React Native also accepts a file as a record with its URL, which the browser's types lack.
  for (const [name, value] of Object.entries(data)) form.append(name, value as string);
  return form;
}
