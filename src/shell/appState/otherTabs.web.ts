import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { AppStateConstants } from './constants';
import { applyLocalUpdates } from './localData';
import { localDataKey } from './middlewares';
import { appStateSelectAppId, appStateSelectLocalStorageData } from './selectors';
import type { AppStateStore } from './state';

const membersOf = (value: unknown): UnknownRecord => (valueIsRecord(value) ? value : {});
const hasLines = (value: unknown) => value === undefined || valueIsRecord(value);

/** Path and value of all that differs, down to a line of the cart. */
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
 * Each tab writes all of the device's data, and browsers tell it late what others have written: of
 * two writes at the same moment one would be lost, also under a lock. So the tabs tell each other
 * what they change, and whoever has written last without a change writes again with it.
 */
export function followOtherTabs(store: AppStateStore) {
  const data = () => appStateSelectLocalStorageData(store.getState());
  const place = localDataKey(appStateSelectAppId(store.getState()));
  const mailbox = `${place}:changes`;
  /** The data as the other tabs know them. */
  let told = data();

  const tell = () => {
    const known = told;
    told = data();
    const changes = changesBetween(known, told);
    if (changes.length === 0) return;
    try {
      localStorage.setItem(mailbox, JSON.stringify(changes));
      localStorage.removeItem(mailbox); // the next one may be the same
    } catch {
      told = known; // the device is full: later changes tell it, too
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
  /** Before a tab listens, and while the browser keeps its page for the way back, it hears nothing. */
  const look = () => takeOver(changesBetween(told, readSaved()), true);

  look();
  const endTelling = store.subscribe(() => {
    if (data() !== told) queueMicrotask(tell); // once it is written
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
