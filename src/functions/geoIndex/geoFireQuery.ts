import type { Geopoint } from 'geofire-common';

import type { CallableArgs } from '@/processor/types';

import { circleOf, locatedItem } from './circleOf';
import { openGeoIndex } from './indexNode';

/** Reports the keys that enter, move within and leave a circle, until another page comes up. */
export function callableGeoFireQueryBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const circle = circleOf(entryVars);
  if (!circle) {
    const reason = 'All fields are required and must be numbers.';
    void executeProcesses(functionId, callbacks.errorProcess, reason);
    return;
  }
  const reportTo =
    (list: string) => (key: string, location: Geopoint, _distance: number, data: unknown) =>
      void executeProcesses(functionId, callbacks[list], { ...locatedItem(key, location), data });
  const query = openGeoIndex(args).query(circle);
  processor.root.registerGeoQuery([
    query.on('key_entered', reportTo('keyLocationEntered')),
    query.on('key_moved', reportTo('keyLocationMoved')),
    query.on('key_exited', (keyLocation) => {
      void executeProcesses(functionId, callbacks.keyLocationExited, { keyLocation });
    }),
  ]);
}
