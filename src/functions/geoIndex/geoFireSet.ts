import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import { getNumberFromUnknownOrDefault, valueIsString } from '@/shell/values';

import { openGeoIndex } from './indexNode';

const DECIMALS = 10 ** 7;

/** Rounds degrees to seven decimals, which is accurate to about a centimetre. */
function readDegrees(value: unknown, name: string) {
  const degrees = getNumberFromUnknownOrDefault(value);
  if (degrees === undefined) throw new Error(`Invalid ${name} [${textOf(value)}]`);
  return (Math.sign(degrees) * Math.round(Math.abs(degrees) * DECIMALS)) / DECIMALS;
}

/** Stores one position. */
export async function callableGeoFireSetBuilder(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const { keyLocation, latitude, longitude, data } = entryVars;
  try {
    const index = openGeoIndex(args);
    const location: [number, number] = [
      readDegrees(latitude, 'latitude'),
      readDegrees(longitude, 'longitude'),
    ];
    if (!valueIsString(keyLocation) || keyLocation === '') {
      throw new Error('Key location must to be an string');
    }
    await index.set(keyLocation, location, data || null);
  } catch (error) {
    void executeProcesses(functionId, callbacks.errorProcess, failureText(error));
    return;
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
