import type { Geopoint } from 'geofire-common';

import type { CallableArgs } from '@/processor/types';

import { locatedItem, openCircle } from './openCircle';

/** Reports positions that enter, move within or leave a circle, until the page changes. */
export function callableGeoFireQueryBuilder(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses, processor } = args;
  const query = openCircle(args);
  if (!query) return;
  const reportTo =
    (list: string) => (key: string, location: Geopoint, _distance: number, data: unknown) =>
      void executeProcesses(functionId, callbacks[list], { ...locatedItem(key, location), data });
  processor.root.registerGeoQuery([
    query.on('key_entered', reportTo('keyLocationEntered')),
    query.on('key_moved', reportTo('keyLocationMoved')),
    query.on('key_exited', (keyLocation) => {
      void executeProcesses(functionId, callbacks.keyLocationExited, { keyLocation });
    }),
  ]);
}
