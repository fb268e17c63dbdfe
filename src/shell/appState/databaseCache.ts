import {
  areDbRoutesEqual,
  valueIsArray,
  valueIsNumber,
  valueIsRecord,
  valueIsShapeAssertion,
  valueIsString,
} from '@/shell/values';

import type { DatabaseCacheEntry, DatabaseCacheUpdate, DatabaseRoute } from './state';

/**
 * In characters, which may take two bytes each. Android cannot read a stored text of more than
 * about two megabytes.
 */
const LONGEST_TEXT = 1_000_000;

const plainValue = (data: unknown) =>
  valueIsRecord(data) && typeof data.val === 'function' ? (data.val() as unknown) : data;

export function updateDatabaseCache(
  cache: readonly DatabaseCacheEntry[],
  { route, data }: DatabaseCacheUpdate,
): DatabaseCacheEntry[] {
  const others = cache.filter((entry) => !areDbRoutesEqual(entry.route, route));
  return [...others, { route, data: plainValue(data), lastUpdateTimestamp: Date.now() }];
}

interface CacheLookUp {
  getCacheData: () => readonly DatabaseCacheEntry[];
  currentTimeInMillis: number;
  maxAgeInMillis: number;
  route: DatabaseRoute;
}

/** Returns the newest cached value for the route, or undefined if it is too old. */
export function getFromDatabaseCache(lookUp: CacheLookUp): unknown {
  let newest: DatabaseCacheEntry | undefined;
  for (const entry of lookUp.getCacheData()) {
    if (!areDbRoutesEqual(entry.route, lookUp.route)) continue;
    if (!newest || entry.lastUpdateTimestamp > newest.lastUpdateTimestamp) newest = entry;
  }
  if (!newest) return undefined;
  // If the clock was set back, the age is negative. Without `abs`, old prices would stay valid.
  const age = Math.abs(lookUp.currentTimeInMillis - newest.lastUpdateTimestamp);
  return age <= lookUp.maxAgeInMillis ? newest.data : undefined;
}

const texts = new WeakMap<DatabaseCacheEntry, string>();

/** Caches the JSON of each entry, so that saving the cache only converts the changed entries. */
function textOf(entry: DatabaseCacheEntry) {
  const text = texts.get(entry) ?? JSON.stringify(entry);
  texts.set(entry, text);
  return text;
}

/** Returns the cache as JSON to save. Leaves out entries that do not fit, the oldest first. */
export function writeDatabaseCache(cache: readonly DatabaseCacheEntry[]) {
  const fitting: string[] = [];
  let free = LONGEST_TEXT;
  for (const entry of [...cache].reverse()) {
    const text = textOf(entry);
    if (text.length >= free) continue;
    free -= text.length + 1;
    fitting.push(text);
  }
  return `[${fitting.reverse().join()}]`;
}

const isEntry = valueIsShapeAssertion({
  route: valueIsShapeAssertion({ path: valueIsString }),
  lastUpdateTimestamp: valueIsNumber,
});

/** Skips corrupt data without an error, because the cache only saves time. */
export function readDatabaseCache(text: string | null): DatabaseCacheEntry[] {
  try {
    const saved: unknown = JSON.parse(text || '[]');
    return valueIsArray(saved) ? saved.filter(isEntry) : [];
  } catch {
    return [];
  }
}
