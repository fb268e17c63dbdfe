import { firebaseIsPathValid, getDbPathFromArrayOfValues, valueIsString } from '@/shell/values';

/** Returns the path that a step gives as a list of segments or as a single text. */
export function pathOfEntry(entry: unknown): string {
  if (!valueIsString(entry)) return getDbPathFromArrayOfValues(entry);
  const refusal = firebaseIsPathValid(entry);
  if (refusal) throw new Error(refusal);
  return entry;
}
