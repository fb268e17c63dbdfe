import { hasPendingWrites } from '@/processor/database/connection';
import type { Processor } from '@/processor/types';
import { appStateSelectLoadingPageIsOpened } from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';

/**
 * Whether the app can reload without interrupting the shopper. It cannot while the loader is shown,
 * because a payment may be running.
 */
export function canReload(store: AppStateStore, { root }: Processor) {
  const { openAlert, openConfirmAlert, openInputDialog } = root.getApplicationState();
  const dialogs = [openAlert, openConfirmAlert, openInputDialog];
  const isBusy = appStateSelectLoadingPageIsOpened(store.getState()) || hasPendingWrites();
  return !isBusy && !dialogs.some(({ isOpened }) => isOpened);
}
