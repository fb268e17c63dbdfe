import type { UnknownRecord } from './values';

/** The names under which two records hold something else. */
export const changedMembers = (before: UnknownRecord, after: UnknownRecord) =>
  Object.keys({ ...before, ...after }).filter(
    (name) => JSON.stringify(before[name]) !== JSON.stringify(after[name]),
  );
