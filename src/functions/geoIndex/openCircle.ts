import type { Geopoint } from 'geofire-common';

import type { CallableArgs } from '@/processor/types';
import { toNumber } from '@/shell/textForms';

import { openGeoIndex } from './indexNode';

/** Opens a query for the circle in the inputs, or reports an error if they are invalid. */
export function openCircle(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const center: Geopoint = [toNumber(entryVars.latitude), toNumber(entryVars.longitude)];
  const radius = toNumber(entryVars.radius);
  if (![...center, radius].some(Number.isNaN)) return openGeoIndex(args).query({ center, radius });
  const reason = 'All fields are required and must be numbers.';
  void executeProcesses(functionId, callbacks.errorProcess, reason);
  return undefined;
}

/** A position in the form that map controls expect. */
export const locatedItem = (key: string, [latitude, longitude]: Geopoint) => ({
  keyLocation: key,
  latitude,
  longitude,
  region: { latitude, longitude },
});
