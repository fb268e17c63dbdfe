import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { valueIsString } from '@/shell/values';

/** Covers the page while something loads; with `onlyDisable` it uncovers it. */
export function callableTogglePageLoader({ entryVars, store }: CallableArgs) {
  const { onlyDisable, lottie } = entryVars;
  if (onlyDisable) {
    store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
    return;
  }
  const payload = { lottieUrl: valueIsString(lottie) ? lottie : undefined };
  store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_OPEN, payload });
}
