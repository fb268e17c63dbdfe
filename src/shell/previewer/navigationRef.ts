import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { createRef } from 'react';

/**
 * Navigation between the screens of the previewer, an app in which developers try out shops. The
 * pages of a shop use the routing in `appState` instead.
 */
export const navigationRef = createRef<NavigationContainerRef<ParamListBase>>();

interface Target {
  pageId: string;
  params?: object;
}

const dispatch = (type: 'PUSH' | 'REPLACE', { pageId, params }: Target) => {
  const container = navigationRef.current;
  if (container?.isReady()) container.dispatch({ type, payload: { name: pageId, params } });
};

export const navigation = {
  push: (target: Target) => dispatch('PUSH', target),
  replace: (target: Target) => dispatch('REPLACE', target),
  goBack() {
    if (navigationRef.current?.isReady()) navigationRef.current.goBack();
  },
};
