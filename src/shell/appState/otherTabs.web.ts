import { changedMembers } from '@/shell/changedMembers';
import { valueIsRecord, type UnknownRecord } from '@/shell/values';

import { AppStateConstants } from './constants';
import { localDataKey } from './middlewares';
import { appStateSelectAppId, appStateSelectLocalStorageData } from './selectors';
import type { AppStateStore } from './state';

const membersOf = (data: unknown): UnknownRecord => (valueIsRecord(data) ? data : {});

/** Takes over what other tabs write: the cart that was ordered there must not be ordered here too. */
export function followOtherTabs(store: AppStateStore) {
  const key = localDataKey(appStateSelectAppId(store.getState()));
  const takeOver = (event: StorageEvent) => {
    if (event.key !== key) return;
    const saved = membersOf(JSON.parse(localStorage.getItem(key) ?? '{}'));
    const held = membersOf(appStateSelectLocalStorageData(store.getState()));
    const changed = changedMembers(held, saved);
    if (changed.length === 0) return;
    store.dispatch({
      type: AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES,
      payload: Object.fromEntries(changed.map((name) => [name, saved[name]])),
    });
  };
  addEventListener('storage', takeOver);
  return () => removeEventListener('storage', takeOver);
}
