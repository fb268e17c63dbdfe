import { childKeys, isRecord, readAt, segments } from './databaseTree';
import type { Tree, TreeRecord } from './databaseTree';

/**
 * A query in the SDK's format. It starts at the value `sp` and the key `sn`, inclusive unless `sin`
 * is false. In the same way, `ep`, `en` and `ein` describe its end. It returns at most `l` entries:
 * the first ones, or the last ones if `vf` is "r".
 */
export interface Query {
  /** Sorts by ".key", by ".value" or by the path of a child. If absent, sorts by priority. */
  i?: string;
  sp?: Tree;
  ep?: Tree;
  sn?: string;
  en?: string;
  sin?: boolean;
  ein?: boolean;
  l?: number;
  vf?: 'l' | 'r';
}

const INTEGER = /^(0|-?[1-9]\d{0,9})$/;
const asInteger = (key: string) =>
  INTEGER.test(key) && Math.abs(Number(key)) <= 2147483647 ? Number(key) : undefined;
const compareTexts = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0);

/** Integers sort before other keys. [MIN_NAME] is the lowest key, [MAX_NAME] the highest. */
export function compareKeys(a: string, b: string): number {
  if (a === b) return 0;
  if (a === '[MIN_NAME]' || b === '[MAX_NAME]') return -1;
  if (b === '[MIN_NAME]' || a === '[MAX_NAME]') return 1;
  const [first, second] = [asInteger(a), asInteger(b)];
  if (first !== undefined && second !== undefined) return first - second;
  if (first !== undefined) return -1;
  return second !== undefined ? 1 : compareTexts(a, b);
}

function rank(value: Tree) {
  if (value === null) return 0;
  if (typeof value === 'boolean') return value ? 2 : 1;
  return typeof value === 'number' ? 3 : typeof value === 'string' ? 4 : 5;
}

export function compareValues(a: Tree, b: Tree): number {
  if (typeof a === 'number' && typeof b === 'number') return a - b;
  if (typeof a === 'string' && typeof b === 'string') return compareTexts(a, b);
  return rank(a) - rank(b);
}

export const withoutPriority = (value: Tree): Tree =>
  isRecord(value) && '.value' in value ? (value['.value'] ?? null) : value;

export const priorityOf = (value: Tree): Tree => readAt(value, ['.priority']);

function orderValue(child: Tree, index: string | undefined): Tree {
  if (index === undefined) return priorityOf(child);
  if (index === '.key') return null;
  return withoutPriority(index === '.value' ? child : readAt(child, segments(index)));
}

export function runQuery(node: Tree, query: Query = {}): Tree {
  if (Object.keys(query).length === 0) return node;
  // Refuses an invalid query even if the node is still empty. Otherwise the query would fail later,
  // when another client writes data there, and that write would fail with it.
  if (!['string', 'undefined'].includes(typeof query.i)) throw new Error('The order is no text');
  if (!isRecord(node) || '.value' in node) return null;
  const byBound = (key: string, value: Tree, bound: Tree, boundKey?: string) =>
    query.i === '.key'
      ? compareKeys(key, String(bound))
      : compareValues(value, bound) || (boundKey === undefined ? 0 : compareKeys(key, boundKey));

  const found = childKeys(node)
    .map((key) => ({ key, value: orderValue(node[key] ?? null, query.i) }))
    .filter(({ key, value }) => {
      const fromStart = query.sp === undefined ? 1 : byBound(key, value, query.sp, query.sn);
      const fromEnd = query.ep === undefined ? -1 : byBound(key, value, query.ep, query.en);
      return (
        (fromStart > 0 || (fromStart === 0 && query.sin !== false)) &&
        (fromEnd < 0 || (fromEnd === 0 && query.ein !== false))
      );
    })
    .sort((a, b) => compareValues(a.value, b.value) || compareKeys(a.key, b.key));

  const limited =
    query.l === undefined
      ? found
      : query.vf === 'r'
        ? found.slice(-query.l)
        : found.slice(0, query.l);
  const record: TreeRecord = {};
  for (const { key } of limited) record[key] = node[key] ?? null;
  return limited.length ? record : null;
}
