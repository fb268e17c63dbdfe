import type { Processor } from '@/processor/types';
import { closeSideMenu } from '@/renderer/controls/menus/closeSideMenu';
import { AppStateConstants } from '@/shell/appState/constants';
import {
  appStateSelectBOPageById,
  appStateSelectLoadingPageIsOpened,
  appStateSelectRoutingStack,
} from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

/** What covers the whole page goes first: beneath it, the shopper would not see the page leave. */
function closeCover(store: AppStateStore, { root }: Processor) {
  const { openImageViewer, sideMenuContext } = root.getApplicationState();
  if (openImageViewer.isOpened) {
    root.openImageViewer({ isOpened: false });
    return true;
  }
  if (root.getIsBottomMenuOpened()) {
    root.setIsBottomMenuOpened(false);
    return true;
  }
  const state = store.getState();
  const top = appStateSelectRoutingStack(state).at(-1);
  const hasMenu = top && appStateSelectBOPageById(top.pageId)(state)?.sideMenu;
  if (!sideMenuContext.isOpened || !hasMenu) return false;
  void closeSideMenu(root);
  return true;
}

/** Answers a press of the device's back button: whether it had something to go back from. */
export function goBack(store: AppStateStore, processor: Processor) {
  // The flow under the loader reads and writes the page on top: an order would take another's sums.
  if (appStateSelectLoadingPageIsOpened(store.getState())) return true;
  if (closeCover(store, processor)) return true;
  if (appStateSelectRoutingStack(store.getState()).length === 1) return false;
  store.dispatch({ type: AppStateConstants.ROUTING_GO_BACK });
  return true;
}
