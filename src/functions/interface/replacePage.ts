import { executeTransition } from '@/renderer/routing/transitionSpeed';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateSelectRoutingStackCurrentRouteKey } from '@/shell/appState/selectors';

import { buildRoutingFunction } from './routing';

/** Opens a page and, after its transition, removes all pages beneath it: there is no way back. */
export const replacePage = buildRoutingFunction({
  functionName: 'replacePage',
  execute: ({ store, pageId, transition, params }) => {
    if (pageId === undefined) return;
    const push = { pageId, transition, params, replacesOthers: true };
    store.dispatch({ type: AppStateConstants.ROUTING_PUSH, payload: push });
    // Identifies this page by its key, because another one may be on top after the transition.
    const payload = { key: appStateSelectRoutingStackCurrentRouteKey(store.getState()) };
    const clear = () =>
      store.dispatch({ type: AppStateConstants.ROUTING_CLEAR_AFTER_REPLACE_ANIMATION, payload });
    if (!transition.type) {
      clear();
      return;
    }
    store.dispatch({
      type: AppStateConstants.ROUTING_SET_CURRENT_ROUTE_TRANSITION,
      payload: transition,
    });
    void executeTransition(transition.speed).then(clear);
  },
});
