import { valueIsArray, valueIsNullOrUndef, valueIsRecord } from '@/shell/values';

const isPresent = (value: unknown) => !valueIsNullOrUndef(value);

/** Removes null and undefined members and closes gaps in arrays: Firebase cannot store them. */
export function validateValueToInsertOnFirebase(value: unknown): unknown {
  if (valueIsArray(value)) {
    return Array.from(value, validateValueToInsertOnFirebase).filter(isPresent);
  }
  if (valueIsRecord(value)) {
    const members = Object.entries(value).map(
      ([name, member]) => [name, validateValueToInsertOnFirebase(member)] as const,
    );
    return Object.fromEntries(members.filter(([, member]) => isPresent(member)));
  }
  return value ?? null;
}
