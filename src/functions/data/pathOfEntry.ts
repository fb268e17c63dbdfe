import { firebaseIsPathValid, getDbPathFromArrayOfValues, valueIsString } from '@/shell/values';

/** The path that an entry holds: a list of segments, or in older records one text. */
export function pathOfEntry(entry: unknown): string {
  if (!valueIsString(entry)) return getDbPathFromArrayOfValues(entry);
  const refusal = firebaseIsPathValid(entry);
  if (refusal) throw new Error(refusal);
  return entry;
}
