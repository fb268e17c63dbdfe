import { valueIsRecord, type UnknownRecord } from './values';

/**
 * Replacer for `JSON.stringify` that sorts the members of records. Otherwise equal records could
 * have different texts, because the database changes the order of members.
 */
const sortMembers = (_name: string, value: unknown) =>
  valueIsRecord(value)
    ? Object.fromEntries(
        Object.keys(value)
          .sort()
          .map((name) => [name, value[name]]),
      )
    : value;

const isSame = (before: unknown, after: unknown) =>
  before === after || JSON.stringify(before, sortMembers) === JSON.stringify(after, sortMembers);

/** Returns the names of the members that differ between two records. */
export const changedKeys = (before: UnknownRecord, after: UnknownRecord) =>
  Object.keys({ ...before, ...after }).filter((name) => !isSame(before[name], after[name]));
