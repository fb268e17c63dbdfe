import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

import { DEFAULT_MESSAGE, DEFAULT_TITLE, type getLocation } from './geolocation';

interface Services {
  onGetLocation: typeof getLocation;
}

const ACCURACIES = ['balancedPowerAccuracy', 'highAccuracy', 'lowPower'];

/** Reports where the shopper is. */
export const buildCallableGetLocation =
  ({ onGetLocation }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { permissionRequestTile, permissionRequestMessage } = entryVars;
    const desiredAccuracy = textOf(entryVars.desiredAccuracy ?? '') || 'balancedPowerAccuracy';
    try {
      if (!ACCURACIES.includes(desiredAccuracy)) {
        throw new Error(`Invalid desiredAccuracy: ${desiredAccuracy}`);
      }
      const { longitude, latitude } = await onGetLocation({
        desiredAccuracy,
        permissionRequestTile: textOf(permissionRequestTile ?? DEFAULT_TITLE),
        permissionRequestMessage: textOf(permissionRequestMessage ?? DEFAULT_MESSAGE),
      });
      void executeProcesses(functionId, callbacks.geoSuccess, { longitude, latitude });
    } catch (error) {
      // Browsers reject with an object that has a message but is no `Error`.
      const message = getValueByPathFromUnknown(error, ['message']);
      const reason = valueIsString(message) ? message : textOf(error);
      void executeProcesses(functionId, callbacks.geoError, reason);
    }
  };
