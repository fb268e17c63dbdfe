import { useContext, useMemo, useSyncExternalStore } from 'react';

import { AppStateStoreContext } from '@/shell/appState/context';
import type { AppStateStore, AppStateStoreState } from '@/shell/appState/state';

type State = AppStateStoreState;
type IsEqual<Selected> = (before: Selected, after: Selected) => boolean;

/**
 * Returns the store with the definition and the open pages. The hooks of react-redux use the other
 * store, with dialogs and menus.
 */
export function useAppStateStore(): AppStateStore {
  const provided = useContext(AppStateStoreContext);
  if (!provided) throw new Error('Draw this inside AppStateStoreProvider');
  return provided.store as unknown as AppStateStore;
}

export const useAppStateDispatch = () => useAppStateStore().dispatch;

/** Runs the selector once per state, and keeps the previous result if the new one is equal. */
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
 * Re-renders the component when the selected value changes. Every control uses this hook; with the
 * slower `useSelector` of react-redux, a long page takes far longer to draw.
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
