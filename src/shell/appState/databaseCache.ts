import {
  areDbRoutesEqual,
  valueIsArray,
  valueIsNumber,
  valueIsRecord,
  valueIsShapeAssertion,
  valueIsString,
} from '@/shell/values';

import type { DatabaseCacheEntry, DatabaseCacheUpdate } from './state';

/** Android cannot read a stored value of more than about two megabytes back. */
const LONGEST_TEXT = 1_000_000;

const plainValue = (data: unknown) =>
  valueIsRecord(data) && typeof data.val === 'function' ? (data.val() as unknown) : data;

export function updateDatabaseCache(
  cache: readonly DatabaseCacheEntry[],
  { route, data }: DatabaseCacheUpdate,
): DatabaseCacheEntry[] {
  const others = cache.filter(
    (entry) => entry.route.path !== route.path || !areDbRoutesEqual(entry.route, route),
  );
  return [...others, { route, data: plainValue(data), lastUpdateTimestamp: Date.now() }];
}

const texts = new WeakMap<DatabaseCacheEntry, string>();

/** Every read changes the cache by one entry: the texts of the others are at hand. */
function textOf(entry: DatabaseCacheEntry) {
  const text = texts.get(entry) ?? JSON.stringify(entry);
  texts.set(entry, text);
  return text;
}

/** The cache as it is saved: what does not fit is left out, the oldest first. */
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

/** The cache only saves time: whatever cannot be read is done without. */
export function readDatabaseCache(text: string | null): DatabaseCacheEntry[] {
  try {
    const saved: unknown = JSON.parse(text || '[]');
    return valueIsArray(saved) ? saved.filter(isEntry) : [];
  } catch {
    return [];
  }
}
