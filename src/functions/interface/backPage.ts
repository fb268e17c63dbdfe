import type { CallableArgs } from '@/processor/types';
import { executeTransition } from '@/renderer/routing/transitionSpeed';
import { AppStateConstants } from '@/shell/appState/constants';
import { leadsBack } from '@/shell/appState/routing';
import { appStateSelectRoutingStack } from '@/shell/appState/selectors';
import { valueIsUndefinedOr } from '@/shell/values';

import { valueIsTransitionSpeed, valueIsTransitionType } from './routing';

/** Returns to the previous page. */
export function buildBackPage({ entryVars, store }: CallableArgs) {
  const { transition: type, transitionSpeed: speed } = entryVars;
  const stack = appStateSelectRoutingStack(store.getState());
  const top = stack[stack.length - 1];
  if (!top || !leadsBack(stack)) return;
  if (!valueIsUndefinedOr(valueIsTransitionType)(type)) return;
  if (!valueIsUndefinedOr(valueIsTransitionSpeed)(speed)) return;

  // Closes the page by its key, because another one may be on top once the transition has ended.
  const payload = { key: top.key };
  const goBack = () => store.dispatch({ type: AppStateConstants.ROUTING_GO_BACK, payload });
  if (!type) {
    goBack();
    return;
  }
  store.dispatch({
    type: AppStateConstants.ROUTING_SET_CURRENT_ROUTE_TRANSITION,
    payload: { type, speed },
  });
  void executeTransition(speed).then(goBack);
}
