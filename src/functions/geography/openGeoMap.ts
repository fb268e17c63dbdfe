import type { CallableArgs } from '@/processor/types';
import { failureMessage } from '@/shell/textForms';
import { getNumberFromUnknown } from '@/shell/values';

interface Services {
  openGeoMap: (latitude: number, longitude: number) => Promise<unknown>;
}

const readCoordinate = (name: string, value: unknown) => {
  try {
    return getNumberFromUnknown(value);
  } catch {
    throw new Error(`${name} value should be a number or a string`);
  }
};

/** Opens a destination in the phone's maps app. */
export const buildCallableOpenGeoMap =
  ({ openGeoMap }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    try {
      const latitude = readCoordinate('Latitude', entryVars.latitude);
      const longitude = readCoordinate('Longitude', entryVars.longitude);
      await openGeoMap(latitude, longitude);
      const answer = { latitude: String(latitude), longitude: String(longitude) };
      void executeProcesses(functionId, callbacks.success, answer);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureMessage(error));
    }
  };
