import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { AppStateConstants } from './constants';
import { applyLocalUpdates } from './localData';
import { localDataKey } from './middlewares';
import { appStateSelectAppId, appStateSelectLocalStorageData } from './selectors';
import type { AppStateStore } from './state';

const membersOf = (value: unknown): UnknownRecord => (valueIsRecord(value) ? value : {});
const hasLines = (value: unknown) => value === undefined || valueIsRecord(value);

/** Returns path and value of everything that differs, down to single products in the cart. */
function changesBetween(before: unknown, after: unknown, above = ''): [string, unknown][] {
  const [old, fresh] = [membersOf(before), membersOf(after)];
  return Object.keys({ ...old, ...fresh }).flatMap((name) => {
    const [one, other] = [old[name], fresh[name]];
    if (one === other) return [];
    if (!above && hasLines(one) && hasLines(other)) return changesBetween(one, other, `${name}/`);
    return JSON.stringify(one) === JSON.stringify(other) ? [] : [[above + name, other]];
  });
}

/**
 * Keeps all tabs in sync. Each tab saves all local data as one text, and browsers pass it on with a
 * delay: of two simultaneous writes one would be lost, even with a lock. So the tabs also send each
 * other their changes, and the one that saved last saves again with those that it receives.
 */
export function followOtherTabs(store: AppStateStore) {
  const data = () => appStateSelectLocalStorageData(store.getState());
  const place = localDataKey(appStateSelectAppId(store.getState()));
  const mailbox = `${place}:changes`;
  /** The data as the other tabs know it. */
  let told = data();

  const tell = () => {
    const known = told;
    told = data();
    const changes = changesBetween(known, told);
    if (changes.length === 0) return;
    try {
      localStorage.setItem(mailbox, JSON.stringify(changes));
      localStorage.removeItem(mailbox); // the same text a second time would fire no event
    } catch {
      told = known; // storage is full: send them together with later changes
    }
  };
  const takeOver = (changes: [string, unknown][], isSaved: boolean) => {
    if (changes.length === 0) return;
    const payload = Object.fromEntries(changes.map(([path, value]) => [path, value ?? undefined]));
    told = applyLocalUpdates(told, payload);
    store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES, payload, isSaved });
  };
  const hear = ({ key, newValue }: StorageEvent) => {
    if (key !== mailbox || !newValue) return;
    const isOwnText = localStorage.getItem(place) === (JSON.stringify(data()) ?? null);
    takeOver(JSON.parse(newValue) as [string, unknown][], !isOwnText);
  };
  const readSaved = () => {
    try {
      return JSON.parse(localStorage.getItem(place) ?? '{}') as unknown;
    } catch {
      return told; // damaged: the next write replaces it
    }
  };
  /** Applies changes made before this tab listened, or while it was in the back/forward cache. */
  const look = () => takeOver(changesBetween(told, readSaved()), true);

  look();
  const endTelling = store.subscribe(() => {
    if (data() !== told) queueMicrotask(tell); // after the data has been saved
  });
  const onShow = ({ persisted }: PageTransitionEvent) => persisted && look();
  addEventListener('storage', hear);
  addEventListener('pageshow', onShow);
  return () => {
    endTelling();
    removeEventListener('storage', hear);
    removeEventListener('pageshow', onShow);
  };
}
