import type { ReactNode } from 'react';

import type { RoutingStackEntry } from '@/shell/appState/state';

/** Pages further down the stack are unmounted, and load again when the shopper returns to them. */
const MOUNTED_PAGES = 5;

interface Props {
  routeStack?: RoutingStackEntry[];
  rendererPage: (route: RoutingStackEntry) => ReactNode;
}

export const RenderPagesByRouting = ({ routeStack, rendererPage }: Props) =>
  routeStack?.slice(-MOUNTED_PAGES).map(rendererPage);
