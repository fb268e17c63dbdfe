import { AppStateConstants } from '@/shell/appState/constants';

import { buildRoutingFunction } from './routing';

/** Opens a page on top of the current one. */
export const pushPage = buildRoutingFunction({
  functionName: 'pushPage',
  execute: ({ store, pageId, transition, params }) => {
    if (pageId === undefined) return;
    const payload = { pageId, transition, params };
    store.dispatch({ type: AppStateConstants.ROUTING_PUSH, payload });
  },
});
