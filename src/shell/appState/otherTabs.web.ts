import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { AppStateConstants } from './constants';
import { applyLocalUpdates } from './localData';
import { localDataKey } from './middlewares';
import { appStateSelectAppId, appStateSelectLocalStorageData } from './selectors';
import type { AppStateStore } from './state';

const membersOf = (value: unknown): UnknownRecord => (valueIsRecord(value) ? value : {});
const hasLines = (value: unknown) => value === undefined || valueIsRecord(value);

/** Returns the path and new value of all differences, down to single products in the cart. */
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
 * Keeps the local data of all tabs in sync. Each tab saves all its data as one text, so if two tabs
 * save at the same time, the second would undo the changes of the first. So each tab also sends its
 * changes to the others, through a second key, and they apply them. If a tab finds its own text in
 * storage, that text lacks the received changes, so the tab saves again. A lock would not help,
 * because tabs see each other's writes late.
 */
export function followOtherTabs(store: AppStateStore) {
  const data = () => appStateSelectLocalStorageData(store.getState());
  const dataKey = localDataKey(appStateSelectAppId(store.getState()));
  const changesKey = `${dataKey}:changes`;
  /** The data after the last exchange of changes with the other tabs. */
  let shared = data();

  const sendChanges = () => {
    const before = shared;
    shared = data();
    const changes = changesBetween(before, shared);
    if (changes.length === 0) return;
    try {
      localStorage.setItem(changesKey, JSON.stringify(changes));
      localStorage.removeItem(changesKey); // otherwise the same text would fire no event next time
    } catch {
      shared = before; // storage is full: the next message will include these changes
    }
  };
  const applyChanges = (changes: [string, unknown][], isSaved: boolean) => {
    if (changes.length === 0) return;
    const payload = Object.fromEntries(changes.map(([path, value]) => [path, value ?? undefined]));
    shared = applyLocalUpdates(shared, payload);
    store.dispatch({ type: AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES, payload, isSaved });
  };
  const receive = ({ key, newValue }: StorageEvent) => {
    if (key !== changesKey || !newValue) return;
    const hasSavedLast = localStorage.getItem(dataKey) === (JSON.stringify(data()) ?? null);
    applyChanges(JSON.parse(newValue) as [string, unknown][], !hasSavedLast);
  };
  const readSaved = () => {
    try {
      return JSON.parse(localStorage.getItem(dataKey) ?? '{}') as unknown;
    } catch {
      return shared; // the text is damaged, and the next write will replace it
    }
  };
  /**
   * Applies changes that other tabs saved before this tab listened for them, or while it was in the
   * back/forward cache.
   */
  const applyMissedChanges = () => applyChanges(changesBetween(shared, readSaved()), true);

  applyMissedChanges();
  const unsubscribe = store.subscribe(() => {
    // Sends the changes after the data has been saved. Otherwise another tab could still find its
    // own text in storage, and would save again.
    if (data() !== shared) queueMicrotask(sendChanges);
  });
  const onShow = ({ persisted }: PageTransitionEvent) => persisted && applyMissedChanges();
  addEventListener('storage', receive);
  addEventListener('pageshow', onShow);
  return () => {
    unsubscribe();
    removeEventListener('storage', receive);
    removeEventListener('pageshow', onShow);
  };
}
