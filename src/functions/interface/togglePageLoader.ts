import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { valueIsString } from '@/shell/values';

/** Shows the loader over the page, or hides it if `onlyDisable` is set. */
export function callableTogglePageLoader({ entryVars, store }: CallableArgs) {
  const { onlyDisable, lottie } = entryVars;
  if (onlyDisable) {
    store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
    return;
  }
  const payload = { lottieUrl: valueIsString(lottie) ? lottie : undefined };
  store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_OPEN, payload });
}
