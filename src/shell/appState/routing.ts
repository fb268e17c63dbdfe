import { shortId } from '@/shell/shortId';

import type { RouteTransition, RoutingStackEntry } from './state';

type Stack = RoutingStackEntry[];

/** The route that a delayed action means; without it the top. */
export interface RouteReference {
  key: string;
}

export type NewRoute = Omit<RoutingStackEntry, 'key'>;

export const makeRoute = (route: NewRoute): RoutingStackEntry => ({ ...route, key: shortId() });

export const leadsBack = (stack: Stack, route = stack.at(-1)) =>
  stack.length > 1 && !route?.replacesOthers;

const placeOf = (stack: Stack, route?: RouteReference) =>
  route ? stack.findIndex(({ key }) => key === route.key) : stack.length - 1;

/** Two quick presses on back mean one page each: a route that is gone takes no other with it. */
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
