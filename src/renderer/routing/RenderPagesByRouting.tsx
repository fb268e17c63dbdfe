import type { ReactNode } from 'react';

import type { RoutingStackEntry } from '@/shell/appState/state';

/**
 * Number of pages at the top of the stack that stay mounted. The pages below them are mounted again
 * when the shopper goes back.
 */
const MOUNTED_PAGES = 5;

interface Props {
  routeStack?: RoutingStackEntry[];
  rendererPage: (route: RoutingStackEntry) => ReactNode;
}

export const RenderPagesByRouting = ({ routeStack, rendererPage }: Props) =>
  routeStack?.slice(-MOUNTED_PAGES).map(rendererPage);
