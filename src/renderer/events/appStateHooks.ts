import { useContext, useMemo, useSyncExternalStore } from 'react';

import { AppStateStoreContext } from '@/shell/appState/context';
import type { AppStateStore, AppStateStoreState } from '@/shell/appState/state';

type State = AppStateStoreState;
type IsEqual<Selected> = (before: Selected, after: Selected) => boolean;

/** The running app's own store; the default hooks reach the global one. */
export function useAppStateStore(): AppStateStore {
  const provided = useContext(AppStateStoreContext);
  if (!provided) throw new Error('Draw this inside AppStateStoreProvider');
  return provided.store as unknown as AppStateStore;
}

export const useAppStateDispatch = () => useAppStateStore().dispatch;

/** Selects once for each state, and keeps what it selected while that is equal. */
function buildGetSelected<Selected>(
  store: AppStateStore,
  select: (state: State) => Selected,
  isEqual: IsEqual<Selected>,
) {
  let last: { state: State; selected: Selected } | undefined;
  return () => {
    const state = store.getState();
    if (last?.state === state) return last.selected;
    const selected = select(state);
    last = { state, selected: last && isEqual(last.selected, selected) ? last.selected : selected };
    return last.selected;
  };
}

/**
 * Draws the component again when what it selects changes. Every control follows the store with
 * this; the library's hook does so much more that a long page takes far longer to draw.
 */
export function useAppStateSelector<Selected>(
  select: (state: State) => Selected,
  isEqual: IsEqual<Selected> = Object.is,
): Selected {
  const store = useAppStateStore();
  const getSelected = useMemo(
    () => buildGetSelected(store, select, isEqual),
    [store, select, isEqual],
  );
  return useSyncExternalStore(store.subscribe, getSelected);
}
