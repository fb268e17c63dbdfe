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

  const startAnew = () => {
    if (settings) startProcess?.(settings.process);
  };
  const mayStartAnew = () => {
    const state = store.getState();
    const [first, ...others] = appStateSelectRoutingStack(state);
    const place = settings?.places.find(({ page }) => page === first?.pageId);
    if (!place || others.length > 0 || appStateSelectLoadingPageIsOpened(state)) return false;
    return !place.draft || !valueOf(appStateSelectFC(state).get(place.draft)?.control);
  };
  const tell = () => {
    if (!waiting || !mayStartAnew()) return;
    const takeOver = waiting;
    waiting = undefined; // reset it first: rebuilding the pages calls `tell` again
    takeOver();
    startAnew();
  };

  return {
    startAnew,
    tell,
    forget: () => {
      waiting = undefined;
    },
    /** Applies name, phone and whatever no page depends on at once, and holds back the rest. */
    receive: (shown: UserInfo, read: () => UserInfo, show: (userInfo: UserInfo) => void) => {
      const newer = read();
      const { customData = {} } = shown;
      const changed = changedKeys(customData, newer.customData ?? {});
      const seen = changed.filter((name) => !settings?.unseen.includes(name));
      if (!settings || seen.length === 0) return show(newer);
      const held = Object.fromEntries(seen.map((name) => [name, customData[name]]));
      show({ ...newer, customData: { ...newer.customData, ...held } });
      waiting = () => show(read());
      tell();
    },
  };
}
