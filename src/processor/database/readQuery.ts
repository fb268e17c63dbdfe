import {
  endAt,
  equalTo,
  limitToFirst,
  limitToLast,
  orderByChild,
  orderByKey,
  query,
  ref,
  startAt,
  type Database,
  type Query,
  type QueryConstraint,
} from 'firebase/database';

import type { DatabaseRoute } from '@/shell/appState/state';
import { getNumberFromUnknownOrDefault, valueIsNullOrUndef } from '@/shell/values';

import { pathBelowRoot } from './rootPath';
import type { ReadRequest } from './types';

type Bound = string | number | boolean;

/** 0 is a valid filter; null, undefined and "" mean no filter. */
const isFilter = (value: unknown) => !valueIsNullOrUndef(value) && value !== '';

const limitOf = (value: unknown) => {
  const limit = getNumberFromUnknownOrDefault(value);
  return limit !== undefined && Number.isInteger(limit) && limit > 0 ? limit : undefined;
};

/**
 * Ignores `startAt` and `endAt` if there is a filter, and `limitToLast` if there is `limitToFirst`,
 * because Firebase rejects these combinations.
 */
function constraintsOf(request: ReadRequest, route: DatabaseRoute) {
  const constraints: QueryConstraint[] = [];
  if (request.orderBy) {
    const { orderBy } = request;
    constraints.push(orderBy === '$key' ? orderByKey() : orderByChild(String(orderBy)));
    if (isFilter(request.filter)) {
      constraints.push(equalTo(request.filter as Bound));
    } else {
      if (request.startAt) constraints.push(startAt(request.startAt as Bound));
      if (request.endAt) constraints.push(endAt(request.endAt as Bound));
    }
  }
  if (route.limitToFirst) constraints.push(limitToFirst(route.limitToFirst));
  else if (route.limitToLast) constraints.push(limitToLast(route.limitToLast));
  return constraints;
}

/** The query for a request, and the route that serves as cache key for its answer. */
export function buildReadQuery(
  database: Database,
  request: ReadRequest,
): { query: Query; route: DatabaseRoute } {
  const { path, endAt: end, filter, orderBy, startAt: start } = request;
  const first = limitOf(request.limitToFirst);
  const route: DatabaseRoute = {
    path,
    endAt: end,
    filter,
    limitToFirst: first,
    orderBy,
    startAt: start,
    limitToLast: first ? undefined : limitOf(request.limitToLast),
  };
  const place = ref(database, pathBelowRoot(request, path));
  return { query: query(place, ...constraintsOf(request, route)), route };
}
