import { valueIsArray, valueIsRecord, valueIsString, type UnknownRecord } from '@/shell/values';

/** A record with another tag is a different control, even if its id is the same. */
export const isSameControl = (before: unknown, after: unknown) =>
  valueIsRecord(before) && valueIsRecord(after)
    ? before.id === after.id && before.tag === after.tag
    : before === after;

const holdSameControls = (before: unknown, after: unknown) =>
  valueIsArray(before) &&
  valueIsArray(after) &&
  before.length === after.length &&
  before.every((entry, position) => isSameControl(entry, after[position]));

/** Compares a page's navigation bar or bottom sheet, which are not part of its `controls`. */
const isSameFrame = (before: unknown, after: unknown) =>
  valueIsRecord(before) &&
  valueIsRecord(after) &&
  valueIsString(after.tag) &&
  before.id === after.id &&
  compare(before, after);

function compare(before: UnknownRecord, after: UnknownRecord): boolean {
  const names = Object.keys(after);
  return (
    names.length === Object.keys(before).length &&
    names.every(
      (name) =>
        before[name] === after[name] ||
        (name === 'controls'
          ? holdSameControls(before[name], after[name])
          : isSameFrame(before[name], after[name])),
    )
  );
}

let last: { before: unknown; after: unknown; result: boolean } | undefined;

/**
 * Whether two states of a control differ at most in its children's data. Children subscribe to the
 * store themselves, so a changed text does not re-render the boxes around it.
 */
export function isSameExceptChildren(before: unknown, after: unknown): boolean {
  if (before === after) return true;
  if (!valueIsRecord(before) || !valueIsRecord(after)) return false;
  // Caches the last result, because all children of a box compare the same two states of that box.
  if (last?.before !== before || last.after !== after) {
    last = { before, after, result: compare(before, after) };
  }
  return last.result;
}
