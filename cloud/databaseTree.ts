/**
 * A stored value. Records never contain null or empty records. A text, number or boolean that has a
 * priority is stored as {".value", ".priority"}.
 */
export type Tree = null | boolean | number | string | TreeRecord;
export interface TreeRecord {
  [key: string]: Tree;
}
export type Path = readonly string[];
export interface Change {
  path: Path;
  value: unknown;
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Splits a path without decoding it, because keys can contain "%", such as "LECHE 1%2F2". */
export const segments = (path: string): Path => path.split('/').filter(Boolean);

export const isBelow = (path: Path, top: Path) =>
  top.every((key, position) => path[position] === key);

export const childKeys = (value: TreeRecord) =>
  Object.keys(value).filter((key) => key !== '.priority');

export function readAt(tree: Tree, path: Path): Tree {
  let value = tree;
  for (const key of path) {
    value = isRecord(value) && Object.hasOwn(value, key) ? (value[key] ?? null) : null;
  }
  return value;
}

/** Returns what the SDK's `serverTimestamp()` or `increment()` stands for. */
function serverValue(instruction: unknown, old: Tree, now: number): Tree {
  if (instruction === 'timestamp') return now;
  const step = isRecord(instruction) ? Number(instruction.increment) : NaN;
  if (Number.isNaN(step)) throw new Error('The value names no known server value');
  return (typeof old === 'number' ? old : 0) + step;
}

/** Maximum depth, as in the real database. Data that is much deeper could not be saved as JSON. */
const LEVELS = 32;
/** Maximum lengths of keys and strings in the real database, in bytes. */
const LONGEST_KEY = 768;
const LONGEST_TEXT = 10 * 2 ** 20;

/** Matches valid keys. "__proto__" is not one: assigning to it would change the prototype. */
const KEY = /^(?!__proto__$)[^.$#[\]/\p{Cs}\0-\x1f\x7f]+$/u;

function checkKeys(keys: Path) {
  const wrong = keys.find((key) => !KEY.test(key) || Buffer.byteLength(key) > LONGEST_KEY);
  if (wrong !== undefined) throw new Error(`"${wrong.slice(0, LONGEST_KEY)}" is no key`);
}

function checkLeaf(leaf: unknown) {
  const isTooLong = typeof leaf === 'string' && Buffer.byteLength(leaf) > LONGEST_TEXT;
  if (isTooLong) throw new Error(`A text has at most ${LONGEST_TEXT} bytes`);
  // Refuses infinite numbers, because JSON would save them as null.
  if (typeof leaf === 'number' && !Number.isFinite(leaf)) throw new Error('The number is endless');
  return leaf as boolean | number | string;
}

/**
 * Checks a value from a client and converts it to the stored form. `level` is its depth in the
 * tree, `old` is the value that it replaces.
 */
export function toTree(value: unknown, old: Tree, now: number, level = 0): Tree {
  if (level > LEVELS) throw new Error(`Data lie at most ${LEVELS} levels deep`);
  if (value === undefined || value === null) return null;
  if (!isRecord(value)) return checkLeaf(value);
  if ('.sv' in value) return checkLeaf(serverValue(value['.sv'], old, now));
  const record: TreeRecord = {};
  const { '.value': leaf, '.priority': priority, ...members } = value;
  if (isRecord(leaf) || isRecord(priority)) throw new Error('Values and priorities are leaves');
  const names = Object.keys(members);
  if (leaf !== undefined && names.length > 0) throw new Error('A value has no members');
  checkKeys(names);
  for (const [key, member] of Object.entries(value)) {
    const stored = toTree(member, readAt(old, [key]), now, level + 1);
    if (stored !== null) record[key] = stored;
  }
  if ('.value' in record && !('.priority' in record)) return record['.value'] ?? null;
  return childKeys(record).length ? record : null;
}

/**
 * Returns a copy of the tree with the value at the path; the rest is shared with the original.
 * `copies` holds the records that this write has copied, so that long lists are copied only once.
 */
function writeAt(tree: Tree, path: Path, value: Tree, copies: Set<Tree>): Tree {
  const [key, ...rest] = path;
  if (key === undefined) return value;
  const record = isRecord(tree) && !('.value' in tree) ? tree : {};
  const copy: TreeRecord = copies.has(record) ? record : { ...record };
  copies.add(copy);
  const member = writeAt(readAt(copy, [key]), rest, value, copies);
  if (member === null) delete copy[key];
  else copy[key] = member;
  const isFilled = member !== null || childKeys(copy).length > 0;
  return isFilled ? copy : null;
}

export function applyChanges(tree: Tree, changes: readonly Change[], now: number) {
  const copies = new Set<Tree>();
  return changes.reduce((root, { path, value }) => {
    checkKeys(path);
    const stored = toTree(value, readAt(root, path), now, path.length);
    return writeAt(root, path, stored, copies);
  }, tree);
}
