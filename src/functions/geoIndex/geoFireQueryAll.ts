import type { CallableArgs } from '@/processor/types';
import { objectIsEmpty } from '@/shell/values';

import { circleOf, locatedItem } from './circleOf';
import { openGeoIndex } from './indexNode';

/** Reports once which keys lie within a circle. */
export function callableGeoFireQueryAllBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const circle = circleOf(entryVars);
  if (!circle) {
    const reason = 'All fields are required and must be numbers.';
    void executeProcesses(functionId, callbacks.errorProcess, reason);
    return;
  }
  const found: Record<string, unknown> = {};
  const query = openGeoIndex(args).query(circle);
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
