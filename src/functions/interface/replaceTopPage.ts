import { AppStateConstants } from '@/shell/appState/constants';

import { buildRoutingFunction } from './routing';

export const replaceTopPage = buildRoutingFunction({
  functionName: 'replaceTopPage',
  execute: ({ store, pageId, transition, params }) => {
    if (pageId === undefined) return;
    const payload = { pageId, transition, params };
    store.dispatch({ type: AppStateConstants.ROUTING_REPLACE_TOP, payload });
  },
});
