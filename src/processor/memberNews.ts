import {
  appStateSelectBO,
  appStateSelectFC,
  appStateSelectLoadingPageIsOpened,
  appStateSelectRoutingStack,
} from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';
import { changedKeys } from '@/shell/changedKeys';
import { getValueByPathFromUnknown } from '@/shell/values';

import type { UserInfo } from './types';

interface Services {
  store: AppStateStore;
  startProcess?: (appProcessId: string) => void;
}

const valueOf = (control: object | undefined) => getValueByPathFromUnknown(control, ['value']);

/**
 * Handles changes to the member's data that open pages do not show yet, such as a branch chosen on
 * another phone. Applying them rebuilds the pages, so they are held back while she types or orders.
 */
export function buildMemberNews({ store, startProcess }: Services) {
  const settings = appStateSelectBO(store.getState())?.memberNews;
  let waiting: (() => void) | undefined;

  const rebuildPages = () => {
    if (settings) startProcess?.(settings.process);
  };
  const mayRebuildPages = () => {
    const state = store.getState();
    const [first, ...others] = appStateSelectRoutingStack(state);
    const place = settings?.places.find(({ page }) => page === first?.pageId);
    if (!place || others.length > 0 || appStateSelectLoadingPageIsOpened(state)) return false;
    return !place.draft || !valueOf(appStateSelectFC(state).get(place.draft)?.control);
  };
  const applyWaiting = () => {
    if (!waiting || !mayRebuildPages()) return;
    const apply = waiting;
    waiting = undefined; // reset it first: rebuilding the pages calls `applyWaiting` again
    apply();
    rebuildPages();
  };

  return {
    rebuildPages,
    applyWaiting,
    forget: () => {
      waiting = undefined;
    },
    /**
     * Applies new data of the member at once, except for custom data that pages depend on. That
     * data waits until the pages can be rebuilt.
     */
    receive: (shown: UserInfo, read: () => UserInfo, show: (userInfo: UserInfo) => void) => {
      const newer = read();
      const { customData = {} } = shown;
      const changed = changedKeys(customData, newer.customData ?? {});
      const seen = changed.filter((name) => !settings?.unseen.includes(name));
      if (!settings || seen.length === 0) return show(newer);
      const held = Object.fromEntries(seen.map((name) => [name, customData[name]]));
      show({ ...newer, customData: { ...newer.customData, ...held } });
      waiting = () => show(read());
      applyWaiting();
    },
  };
}
