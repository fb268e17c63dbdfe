import type { Processor } from '@/processor/types';
import { closeSideMenu } from '@/renderer/controls/menus/closeSideMenu';
import { AppStateConstants } from '@/shell/appState/constants';
import {
  appStateSelectBOPageById,
  appStateSelectFullScreenCameraIsOpened,
  appStateSelectFullScreenCameraOnClose,
  appStateSelectLoadingPageIsOpened,
  appStateSelectRoutingStack,
} from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

const CLOSED = { isOpened: false };

function closeCamera(store: AppStateStore) {
  const state = store.getState();
  if (!appStateSelectFullScreenCameraIsOpened(state)) return false;
  store.dispatch({ type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_CLOSE });
  appStateSelectFullScreenCameraOnClose(state)?.();
  return true;
}

/** Gives a dialog its quiet answer: left open, it would ask about a page that has gone. */
function closeDialog({ root }: Processor) {
  const { openImageViewer, openConfirmAlert, openAlert, openInputDialog } =
    root.getApplicationState();
  if (openImageViewer.isOpened) {
    root.openImageViewer(CLOSED);
  } else if (openConfirmAlert.isOpened) {
    root.openConfirmAlert(CLOSED);
    openConfirmAlert.onCancel?.();
  } else if (openAlert.isOpened) {
    root.openAlert(CLOSED);
    openAlert.onOk?.();
  } else if (openInputDialog.isOpened) {
    root.openInputDialog(CLOSED);
    openInputDialog.onClose?.();
  } else {
    return false;
  }
  return true;
}

function closeMenu(store: AppStateStore, { root }: Processor) {
  if (root.getIsBottomMenuOpened()) {
    root.setIsBottomMenuOpened(false);
    return true;
  }
  const state = store.getState();
  const top = appStateSelectRoutingStack(state).at(-1);
  const hasMenu = top && appStateSelectBOPageById(top.pageId)(state)?.sideMenu;
  if (!root.getApplicationState().sideMenuContext.isOpened || !hasMenu) return false;
  void closeSideMenu(root);
  return true;
}

/** Closes what lies over the page on top, and tells whether anything did. */
export function uncoverPage(store: AppStateStore, processor: Processor) {
  // The flow under the loader reads and writes the page on top: an order would take another's sums.
  if (appStateSelectLoadingPageIsOpened(store.getState())) return true;
  return closeCamera(store) || closeDialog(processor) || closeMenu(store, processor);
}

/** Answers a press of the device's back button: whether it had something to go back from. */
export function goBack(store: AppStateStore, processor: Processor) {
  // Beneath what covers the page, the shopper would not see it leave.
  if (uncoverPage(store, processor)) return true;
  if (appStateSelectRoutingStack(store.getState()).length === 1) return false;
  store.dispatch({ type: AppStateConstants.ROUTING_GO_BACK });
  return true;
}
