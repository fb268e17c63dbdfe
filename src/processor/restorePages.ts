import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectBOPages, appStateSelectRoutingStack } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

/**
 * Pages keep their filled lists and fields while the app runs. After a change of account they go
 * back to how the definition has them, each as soon as it is out of sight.
 */
export function buildPageRestorer(store: AppStateStore) {
  const original = appStateSelectBOPages(store.getState()) ?? {};
  let waiting: string[] = [];

  const restoreUnseen = () => {
    if (waiting.length === 0) return;
    const stack = appStateSelectRoutingStack(store.getState());
    const isOpen = (pageId: string) => stack.some((route) => route.pageId === pageId);
    const unseen = waiting.filter((pageId) => !isOpen(pageId));
    waiting = waiting.filter(isOpen); // first, as each action leads back here
    for (const pageId of unseen) {
      const page = original[pageId];
      store.dispatch({
        type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID,
        payload: { control: page, dataToUpdate: page },
      });
    }
  };
  const restoreAll = () => {
    waiting = Object.keys(original);
    restoreUnseen();
  };
  return { restoreAll, restoreUnseen };
}
