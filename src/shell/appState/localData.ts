import {
  cleanDatabasePath,
  getValueByPathFromUnknown,
  setObjectPropByPath,
  valueIsArray,
  valueIsRecord,
  type UnknownRecord,
} from '@/shell/values';

const removeAtPath = (data: UnknownRecord, path: readonly string[]): UnknownRecord => {
  const above = path.slice(0, -1);
  const holder = getValueByPathFromUnknown(data, above);
  if (!valueIsRecord(holder) && !valueIsArray(holder)) return data;
  const copy = (valueIsArray(holder) ? [...holder] : { ...holder }) as UnknownRecord;
  delete copy[path[path.length - 1] ?? ''];
  return above.length ? setObjectPropByPath(data, above, copy) : copy;
};

export const splitLocalPath = (path: string) => cleanDatabasePath(path).split('/');

/** Returns an updated copy of the data. `updates` has values by path; undefined removes a path. */
export function applyLocalUpdates(data: unknown, updates: UnknownRecord) {
  let changed: UnknownRecord = valueIsRecord(data) ? { ...data } : {};
  for (const [text, value] of Object.entries(updates)) {
    const path = splitLocalPath(text);
    changed =
      value === undefined ? removeAtPath(changed, path) : setObjectPropByPath(changed, path, value);
  }
  return changed;
}
