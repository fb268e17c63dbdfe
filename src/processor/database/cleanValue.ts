import { valueIsArray, valueIsNullOrUndef, valueIsRecord } from '@/shell/values';

const isPresent = (value: unknown) => !valueIsNullOrUndef(value);

/** Removes null and undefined fields and closes gaps in arrays: Firebase cannot store them. */
export function validateValueToInsertOnFirebase(value: unknown): unknown {
  if (valueIsArray(value)) {
    return Array.from(value, validateValueToInsertOnFirebase).filter(isPresent);
  }
  if (valueIsRecord(value)) {
    const fields = Object.entries(value).map(
      ([name, field]) => [name, validateValueToInsertOnFirebase(field)] as const,
    );
    return Object.fromEntries(fields.filter(([, field]) => isPresent(field)));
  }
  return value ?? null;
}
