import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectBOPages, appStateSelectRoutingStack } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

/**
 * Pages keep their lists and field values while the app runs. After a change of account each page
 * is reset to its definition as soon as it is no longer open.
 */
export function buildPageRestorer(store: AppStateStore) {
  const original = appStateSelectBOPages(store.getState()) ?? {};
  let waiting: string[] = [];

  const restoreClosed = () => {
    if (waiting.length === 0) return;
    const stack = appStateSelectRoutingStack(store.getState());
    const isOpen = (pageId: string) => stack.some((route) => route.pageId === pageId);
    const closed = waiting.filter((pageId) => !isOpen(pageId));
    waiting = waiting.filter(isOpen); // update it first: each dispatch calls this function again
    for (const pageId of closed) {
      const page = original[pageId];
      store.dispatch({
        type: AppStateConstants.BO_UPDATE_CONTROL_BY_ID,
        payload: { control: page, dataToUpdate: page },
      });
    }
  };
  const restoreAll = () => {
    waiting = Object.keys(original);
    restoreClosed();
  };
  return { restoreAll, restoreClosed };
}
