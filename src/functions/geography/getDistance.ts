import type { CallableArgs } from '@/processor/types';
import { appStateSelectBOGoogleApiKey } from '@/shell/appState/selectors';
import { failureMessage, textOf } from '@/shell/textForms';
import { getNumberFromUnknown } from '@/shell/values';

import { distance } from './distance';
import type { DistanceRequest, RoadDistance } from './getGoogleDistanceMatrix';

interface Services {
  getGoogleDistanceMatrix: (request: DistanceRequest) => Promise<RoadDistance>;
}

const NO_KEY =
  'To use this function you need to set a google API key. You can add it in: App dashboard/' +
  'Settings/App keys/Google API. After add it, reload your app.';

/** If several coordinates are invalid, the first one in this order is reported. */
const COORDINATES = [
  ['latitudeDestination', 'Destination latitude'],
  ['latitudeOrigin', 'Origin latitude'],
  ['longitudeDestination', 'Destination longitude'],
  ['longitudeOrigin', 'Origin longitude'],
] as const;

type Stretch = Record<(typeof COORDINATES)[number][0], number>;

function readStretch(entryVars: Record<string, unknown>) {
  const numbers = COORDINATES.map(([name, label]) => {
    try {
      return [name, getNumberFromUnknown(entryVars[name])];
    } catch {
      throw new Error(`${label} should be a number: [${textOf(entryVars[name])}]`);
    }
  });
  return Object.fromEntries(numbers) as Stretch;
}

function linearDistance(stretch: Stretch) {
  const kilometers = distance({ ...stretch, unit: 'K' });
  return { meters: (kilometers / 0.001).toFixed(1), kilometers };
}

/** Reports the distance between two points, in a straight line or by road. */
export const buildCallableGetDistance =
  ({ getGoogleDistanceMatrix }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses, store }: CallableArgs) => {
    const measure = async () => {
      const { mode } = entryVars;
      if (mode !== 'linear' && mode !== 'route') {
        throw new Error(`Invalid mode to calculate distance: ${textOf(mode)}`);
      }
      const stretch = readStretch(entryVars);
      if (mode === 'linear') return linearDistance(stretch);
      const googleApiKey = appStateSelectBOGoogleApiKey(store.getState());
      if (!googleApiKey) throw new Error(NO_KEY);
      const { latitudeOrigin, longitudeOrigin, latitudeDestination, longitudeDestination } =
        stretch;
      return getGoogleDistanceMatrix({
        googleApiKey,
        origin: { latitude: latitudeOrigin, longitude: longitudeOrigin },
        destination: { latitude: latitudeDestination, longitude: longitudeDestination },
      });
    };
    try {
      const answer = await measure();
      void executeProcesses(functionId, callbacks.success, answer);
    } catch (error) {
      void executeProcesses(functionId, callbacks.error, failureMessage(error));
    }
  };
