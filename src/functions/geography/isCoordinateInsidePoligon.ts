import type { CallableArgs } from '@/processor/types';
import { castNumberToCoordinate } from '@/renderer/controls/map/coordinates';
import { valueIsRecord } from '@/shell/values';

import { mapPolygonCheckIfCoordinatesAreInside } from './mapPolygon';

/** Checks whether a position is inside a delivery area. */
export function callableIsCoordinateInsidePoligon(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const { polygon } = entryVars;
  const refuse = (reason: string) => {
    void executeProcesses(functionId, callbacks.onError, reason);
    return false;
  };
  const latitude = castNumberToCoordinate(entryVars.latitude);
  const longitude = castNumberToCoordinate(entryVars.longitude);
  if (!latitude || !longitude) return refuse('Invalid search coordinates');
  if (!valueIsRecord(polygon)) return refuse('Invalid polygon');
  const isInside = mapPolygonCheckIfCoordinatesAreInside({ latitude, longitude, polygon });
  void executeProcesses(undefined, isInside ? callbacks.onInside : callbacks.onOutOf);
  return isInside;
}
