import type { AppStateStore } from './state';

/** On a phone the app has one window. */
export const followOtherTabs: (store: AppStateStore) => void | (() => void) = () => undefined;
