import { valueIsRecord, type UnknownRecord } from './values';

/** Sorts members for `JSON.stringify`, because the database returns them in a different order. */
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
