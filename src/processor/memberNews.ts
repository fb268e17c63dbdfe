import {
  appStateSelectBO,
  appStateSelectFC,
  appStateSelectLoadingPageIsOpened,
  appStateSelectRoutingStack,
} from '@/shell/appState/selectors';
import type { AppStateStore } from '@/shell/appState/state';
import { changedMembers } from '@/shell/changedMembers';
import { getValueByPathFromUnknown } from '@/shell/values';

import type { UserInfo } from './types';

interface Services {
  store: AppStateStore;
  startProcess?: (appProcessId: string) => void;
}

const valueOf = (control: object | undefined) => getValueByPathFromUnknown(control, ['value']);

/**
 * What is read of the member after pages were built from older data, such as a branch that she has
 * chosen on another phone. It takes effect together with new pages, and not while she types or
 * orders: until then all goes on by what the pages show.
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
    waiting = undefined; // first: new pages lead back here
    takeOver();
    startAnew();
  };

  return {
    startAnew,
    tell,
    forget: () => {
      waiting = undefined;
    },
    /** Who she is holds at once, and so does all else that no page has been built from. */
    receive: (shown: UserInfo, read: () => UserInfo, show: (userInfo: UserInfo) => void) => {
      const newer = read();
      const { customData = {} } = shown;
      const changed = changedMembers(customData, newer.customData ?? {});
      const seen = changed.filter((name) => !settings?.unseen.includes(name));
      if (!settings || seen.length === 0) return show(newer);
      const held = Object.fromEntries(seen.map((name) => [name, customData[name]]));
      show({ ...newer, customData: { ...newer.customData, ...held } });
      waiting = () => show(read());
      tell();
    },
  };
}
