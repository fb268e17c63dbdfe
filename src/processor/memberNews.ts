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
const allOf = ({ customData, ...userInfo }: UserInfo) => ({ ...customData, ...userInfo });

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
    /** Takes the newer data over, at once where no page shows what has changed. */
    receive: (shown: UserInfo, read: UserInfo, takeOver: () => void) => {
      const changed = changedMembers(allOf(shown), allOf(read));
      const isSeen = changed.some((name) => !settings?.unseen.includes(name));
      waiting = settings && isSeen ? takeOver : undefined;
      if (waiting) tell();
      else takeOver();
    },
  };
}
