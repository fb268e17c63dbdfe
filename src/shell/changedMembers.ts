import { valueIsRecord, type UnknownRecord } from './values';

/** The database gives members back in an order of its own. */
const inOrder = (_name: string, value: unknown) =>
  valueIsRecord(value)
    ? Object.fromEntries(
        Object.keys(value)
          .sort()
          .map((name) => [name, value[name]]),
      )
    : value;

const isSame = (before: unknown, after: unknown) =>
  before === after || JSON.stringify(before, inOrder) === JSON.stringify(after, inOrder);

/** The names under which two records hold something else. */
export const changedMembers = (before: UnknownRecord, after: UnknownRecord) =>
  Object.keys({ ...before, ...after }).filter((name) => !isSame(before[name], after[name]));
