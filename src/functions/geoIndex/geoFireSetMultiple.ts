import type { CallableArgs } from '@/processor/types';
import { textOf, toNumber } from '@/shell/textForms';
import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

import type { GeoFire } from './GeoFire';
import { openGeoIndex } from './indexNode';

async function storeItem(index: GeoFire, name: string, item: unknown, path: string[]) {
  const degrees = (side: string) => toNumber(getValueByPathFromUnknown(item, [...path, side]));
  const [latitude, longitude] = [degrees('latitude'), degrees('longitude')];
  if (Number.isNaN(latitude) || Number.isNaN(longitude)) {
    throw new Error('Invalid format for location');
  }
  if (name) await index.set(name, [latitude, longitude]);
}

/** Stores the positions of a whole collection, each under its item's key. */
export async function callableGeoFireSetMultipleBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const { collection, pathToLocation } = entryVars;
  try {
    if (!valueIsString(pathToLocation)) {
      throw new Error(`Invalid pathToLocation ${textOf(pathToLocation)}`);
    }
    if (typeof collection !== 'object' || collection === null) {
      throw new Error(`Invalid collection ${textOf(collection)}`);
    }
    const index = openGeoIndex(args);
    const path = pathToLocation.split('.').filter(Boolean);
    await Promise.all(
      Object.entries(collection).map(([name, item]) => storeItem(index, name, item, path)),
    );
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, error);
    return;
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
