import { shortId } from '@/shell/shortId';

import type { RouteTransition, RoutingStackEntry } from './state';

type Stack = RoutingStackEntry[];

/** Names the route that an action is for. Actions without a reference are for the top route. */
export interface RouteReference {
  key: string;
}

export type NewRoute = Omit<RoutingStackEntry, 'key'>;

export const makeRoute = (route: NewRoute): RoutingStackEntry => ({ ...route, key: shortId() });

export const leadsBack = (stack: Stack, route = stack.at(-1)) =>
  stack.length > 1 && !route?.replacesOthers;

const placeOf = (stack: Stack, route?: RouteReference) =>
  route ? stack.findIndex(({ key }) => key === route.key) : stack.length - 1;

/** Does nothing if the route is already gone: going back twice quickly must close only one page. */
export function removeRoute(stack: Stack, route?: RouteReference) {
  const place = placeOf(stack, route);
  return place < 0 || !leadsBack(stack, stack[place])
    ? stack
    : stack.filter((_, index) => index !== place);
}

export function removeRoutesBeneath(stack: Stack, route?: RouteReference) {
  const place = placeOf(stack, route);
  return place > 0 ? stack.slice(place) : stack;
}

export const changeTop = (stack: Stack, change: (top: RoutingStackEntry) => RoutingStackEntry) => {
  const top = stack[stack.length - 1];
  return top ? [...stack.slice(0, -1), change(top)] : stack;
};

export const setTransition = (stack: Stack, { type, speed }: RouteTransition) =>
  changeTop(stack, (top) => ({ ...top, transition: { type, speed } }));

export const setParam = (stack: Stack, paramKey: string, paramValue: unknown) =>
  changeTop(stack, (top) => ({ ...top, params: { ...top.params, [paramKey]: paramValue } }));
