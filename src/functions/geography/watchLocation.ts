import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { appStateSelectRoutingStackCurrentRouteKey } from '@/shell/appState/selectors';
import { watchPosition } from '@/shell/platform/location';
import type { WatchOptions } from '@/shell/platform/location.types';
import {
  getNumberFromUnknownOrDefault,
  getValueByPathFromUnknown,
  jsonStringifyRecursive,
  valueIsBoolean,
  valueIsString,
  valueIsUndefinedOr,
} from '@/shell/values';

import { geolocationEnsurePermissions } from './geolocation';

const NUMBERS = {
  [KEYS.INTERVAL]: 'interval',
  [KEYS.FASTEST_INTERVAL]: 'fastestInterval',
  [KEYS.TIMEOUT]: 'timeout',
  [KEYS.MAXIMUM_AGE]: 'maximumAge',
  [KEYS.DISTANCE_FILTER]: 'distanceFilter',
};
const FLAGS = {
  [KEYS.ENABLE_HIGH_ACCURACY]: 'enableHighAccuracy',
  [KEYS.USE_SIGNIFICANT_CHANGES]: 'useSignificantChanges',
};
const NO_PAGE = 'You have to have at least one page active to start listening for location changes';

function readOptions(entryVars: Record<string, unknown>): WatchOptions {
  const options: Record<string, unknown> = {};
  for (const [entry, name] of Object.entries(NUMBERS)) {
    options[name] = getNumberFromUnknownOrDefault(entryVars[entry]);
    const isRefused = entryVars[entry] !== undefined && options[name] === undefined;
    if (isRefused) throw new Error(`${name} must be a number`);
  }
  for (const [entry, name] of Object.entries(FLAGS)) {
    options[name] = entryVars[entry];
    if (!valueIsUndefinedOr(valueIsBoolean)(options[name])) {
      throw new Error(`${name} must be a boolean`);
    }
  }
  return options;
}

function failureOf(error: unknown) {
  const message = getValueByPathFromUnknown(error, ['message']);
  return valueIsString(message) ? message : jsonStringifyRecursive(error);
}

/** Ends the running watch. Each new watch calls this first, so that there is only one. */
let endRunningWatch: (() => void) | undefined;

/** Reports each movement of the shopper until the page changes. */
export async function watchLocationCallable(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, store } = args;
  const report = (reason: string) =>
    void executeProcesses(functionId, callbacks[KEYS.ON_ERROR], reason);
  const routeKey = () => appStateSelectRoutingStackCurrentRouteKey(store.getState());

  await geolocationEnsurePermissions({});
  let options: WatchOptions;
  try {
    options = readOptions(entryVars);
  } catch (error) {
    return report((error as Error).message);
  }
  endRunningWatch?.();
  const startKey = routeKey();
  if (startKey === undefined) return report(NO_PAGE);

  let isRunning = true;
  let stop: (() => void) | undefined;
  const end = () => {
    isRunning = false;
    stop?.();
    unsubscribe();
    if (endRunningWatch === end) endRunningWatch = undefined;
  };
  const unsubscribe = store.subscribe(() => {
    if (routeKey() !== startKey) end();
  });
  endRunningWatch = end;
  try {
    stop = await watchPosition(
      options,
      (position) =>
        isRunning && void executeProcesses(functionId, callbacks[KEYS.ON_SUCCESS], position),
      (error) => isRunning && report(failureOf(error)),
    );
  } catch (error) {
    if (isRunning) report(failureOf(error));
    return end();
  }
  // Stops at once if the shopper has left the page while the watch was starting.
  return isRunning ? undefined : stop();
}
