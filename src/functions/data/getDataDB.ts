import type { CallableArgs } from '@/processor/types';
import { appStateSelectProjectId } from '@/shell/appState/selectors';
import { failureMessage } from '@/shell/textForms';
import {
  getIntegerFromUnknown,
  valueIsBoolean,
  valueIsNumber,
  valueIsString,
} from '@/shell/values';

import { cacheUpdater, type DatabaseFunctionSettings } from './databaseRequest';
import { isNoData } from './isNoData';
import { pathOfEntry } from './pathOfEntry';

type Entries = CallableArgs['entryVars'];

const boundOf = (value: unknown) =>
  valueIsNumber(value) || valueIsString(value) || valueIsBoolean(value) ? value : undefined;

const secondsOf = (value: unknown) => {
  try {
    return getIntegerFromUnknown(value);
  } catch {
    return undefined;
  }
};

const queryOf = (entries: Entries) => ({
  isRealTime: Boolean(entries.isRealTime),
  timeToRefresh: secondsOf(entries.timeToRefresh),
  orderBy: valueIsString(entries.orderBy) && entries.orderBy ? entries.orderBy : undefined,
  filter: valueIsNumber(entries.filter) || entries.filter ? entries.filter : undefined,
  startAt: boundOf(entries.startAt),
  endAt: boundOf(entries.endAt),
  limitToFirst: entries.limitToFirst,
  limitToLast: entries.limitToLast,
});

/**
 * Reads a path of the database, or of the cache if its data is at most `timeToRefresh` seconds old.
 * With `isRealTime`, also reports all later changes until the shopper goes to another page.
 */
export const getDataDB =
  ({ isDevelopment }: DatabaseFunctionSettings) =>
  async ({
    entryVars,
    callbacks,
    executeProcesses,
    processor,
    functionId,
    store,
  }: CallableArgs) => {
    const answer = (value?: unknown) => {
      const list = isNoData(value) ? callbacks.onNoData : callbacks.successProcess;
      void executeProcesses(functionId, list, value);
      void executeProcesses(functionId, callbacks.onEnd, value);
    };
    const refuse = (message: string) =>
      void executeProcesses(functionId, callbacks.errorProcess, message);

    const query = queryOf(entryVars);
    // An empty filter finds nothing: while signed out, "my orders" must not become "all orders".
    if ('filter' in entryVars && query.filter === undefined) return answer();
    if (query.filter !== undefined && !query.orderBy) {
      refuse('orderBy is required when the filter is in use');
      void executeProcesses(functionId, callbacks.onEnd);
      return;
    }
    let path: string;
    try {
      path = pathOfEntry(entryVars.pathOnDb);
    } catch (error) {
      refuse(failureMessage(error));
      return;
    }
    processor.root.databaseCore.read({
      ...query,
      path,
      projectId: appStateSelectProjectId(store.getState()),
      isDevelopment,
      listener: (snapshot) => answer(snapshot.val()),
      onError: refuse,
      sendUpdateToDbCache: cacheUpdater(store),
    });
  };
