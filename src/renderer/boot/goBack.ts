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

/** Closes the topmost dialog and runs its callback for "Cancelar", or for "Ok" in an alert. */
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

/** Closes the topmost overlay of the current page. Returns whether there was one. */
export function uncoverPage(store: AppStateStore, processor: Processor) {
  // The loader cannot be closed, because the flow that shows it uses the values of the page on top.
  // If the shopper could leave that page, an order might use another page's total.
  if (appStateSelectLoadingPageIsOpened(store.getState())) return true;
  return closeCamera(store) || closeDialog(processor) || closeMenu(store, processor);
}

/** Handles the device's back button. Returns false if only the first page is left. */
export function goBack(store: AppStateStore, processor: Processor) {
  // Closes overlays first. Otherwise the page below them would change unseen, and a dialog would
  // ask about a page that is gone.
  if (uncoverPage(store, processor)) return true;
  if (appStateSelectRoutingStack(store.getState()).length === 1) return false;
  store.dispatch({ type: AppStateConstants.ROUTING_GO_BACK });
  return true;
}
