import type { AppStateStore } from './state';

/** Does nothing: on a phone the app has only one window. */
export const followOtherTabs: (store: AppStateStore) => void | (() => void) = () => undefined;
