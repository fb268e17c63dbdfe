import { valueIsArray, valueIsRecord, valueIsString, type UnknownRecord } from '@/shell/values';

/** Another tag is another control, also under the same id. */
export const isSameControl = (before: unknown, after: unknown) =>
  valueIsRecord(before) && valueIsRecord(after)
    ? before.id === after.id && before.tag === after.tag
    : before === after;

const holdSameControls = (before: unknown, after: unknown) =>
  valueIsArray(before) &&
  valueIsArray(after) &&
  before.length === after.length &&
  before.every((entry, position) => isSameControl(entry, after[position]));

/** A page holds its bar and its sheet as members of their own. */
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
 * Whether two states of a control differ only inside its children. Those follow the store by
 * themselves, so a changed text draws that text and none of the boxes around it.
 */
export function drawsAlike(before: unknown, after: unknown): boolean {
  if (before === after) return true;
  if (!valueIsRecord(before) || !valueIsRecord(after)) return false;
  // All children of a box ask about the same two states, one after the other.
  if (last?.before !== before || last.after !== after) {
    last = { before, after, result: compare(before, after) };
  }
  return last.result;
}
