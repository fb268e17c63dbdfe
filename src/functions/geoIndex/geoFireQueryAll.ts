import type { CallableArgs } from '@/processor/types';
import { objectIsEmpty } from '@/shell/values';

import { locatedItem, openCircle } from './openCircle';

/** Reports all positions within a circle, once. */
export function callableGeoFireQueryAllBuilder(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses, processor } = args;
  const query = openCircle(args);
  if (!query) return;
  const found: Record<string, unknown> = {};
  processor.root.registerGeoQuery([
    query.on('key_entered', (key, location, distanceFromCenter, data) => {
      const { keyLocation, ...place } = locatedItem(key, location);
      found[key] = { keyLocation, distanceFromCenter, ...place, data };
    }),
    query.on('ready', () => {
      if (objectIsEmpty(found)) void executeProcesses(undefined, callbacks.noDataProcess);
      else void executeProcesses(functionId, callbacks.successProcess, { ...found });
    }),
  ]);
}
