import type { DatabaseCacheEntry, DatabaseRoute } from '@/shell/appState/state';
import { areDbRoutesEqual } from '@/shell/values';

interface CacheLookUp {
  getCacheData: () => readonly DatabaseCacheEntry[];
  currentTimeInMillis: number;
  maxAgeInMillis: number;
  route: DatabaseRoute;
}

/** The newest answer remembered for the route, unless it is too old. */
export function getFromDatabaseCache(lookUp: CacheLookUp): unknown {
  let newest: DatabaseCacheEntry | undefined;
  for (const entry of lookUp.getCacheData()) {
    if (!areDbRoutesEqual(entry.route, lookUp.route)) continue;
    if (!newest || entry.lastUpdateTimestamp > newest.lastUpdateTimestamp) newest = entry;
  }
  if (!newest) return undefined;
  // A clock that was set back must not make old prices last.
  const age = Math.abs(lookUp.currentTimeInMillis - newest.lastUpdateTimestamp);
  return age <= lookUp.maxAgeInMillis ? newest.data : undefined;
}
