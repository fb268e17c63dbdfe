import type { AxiosInstance } from 'axios';

import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import {
  appStateSelectBOGoogleApiKey,
  appStateSelectRoutingStackCurrentRouteKey,
} from '@/shell/appState/selectors';
import { addressOf, buildSettings } from '@/shell/buildSettings';
import { failureText, UserFacingError } from '@/shell/textForms';
import {
  getNumberFromUnknown,
  valueIsArray,
  valueIsRecord,
  valueIsString,
  type UnknownRecord,
} from '@/shell/values';

const WRONG_DETAILS = 'Details doesn`t have correct format';
const SUBLOCALITIES = ['sublocality', 'sublocality_level_1'];

/** A failed lookup. Flows get its message as it is, without "Error: " in front. */
class Refusal extends Error {}

/** The position has no address, for example at sea. */
class NoAddress extends Refusal {}

function wordsFor(error: unknown) {
  if (error instanceof NoAddress) {
    return ['No encontramos una dirección aquí', 'Elige otro punto del mapa'] as const;
  }
  const remedy = error instanceof UserFacingError ? error.message : 'Inténtelo nuevamente';
  return ['No pudimos buscar la dirección', remedy] as const;
}

const isSublocality = (component: unknown): component is UnknownRecord => {
  if (!valueIsRecord(component)) return false;
  const { types = [] } = component;
  return valueIsArray(types) && SUBLOCALITIES.some((type) => types.includes(type));
};

function readAddress(body: unknown) {
  if (!valueIsRecord(body)) throw new Refusal('Error to retrieve json response');
  if (valueIsString(body.error_message)) throw new Refusal(body.error_message);
  if (!valueIsArray(body.results)) {
    throw new Refusal('Geocoding results are not in response format');
  }
  if (body.results.length === 0) throw new NoAddress(WRONG_DETAILS);
  const [details] = body.results;
  if (!valueIsRecord(details) || !valueIsRecord(details.geometry)) {
    throw new Refusal(WRONG_DETAILS);
  }
  const { address_components: components = [] } = details;
  if (!valueIsArray(components)) throw new Refusal('Address components is not an array');
  const { location = {} } = details.geometry;
  if (!valueIsRecord(location)) throw new Refusal('Location is not an object');
  return {
    formattedAddress: details.formatted_address,
    location: {
      latitude: getNumberFromUnknown(location.lat),
      longitude: getNumberFromUnknown(location.lng),
    },
    colony: components.find(isSublocality)?.long_name,
    details,
  };
}

/** Finds the street address of a position. */
export const buildCallableGeocoding =
  (httpClient: Pick<AxiosInstance, 'request'>) => async (args: CallableArgs) => {
    const { functionId, entryVars, callbacks, executeProcesses, processor, store } = args;
    const find = async () => {
      const latitude = getNumberFromUnknown(entryVars.latitude);
      const longitude = getNumberFromUnknown(entryVars.longitude);
      const key = appStateSelectBOGoogleApiKey(store.getState());
      if (!key) throw new Refusal('An api key is required!');
      const service = `${addressOf(buildSettings.services.google)}/maps/api/geocode/json`;
      const url = `${service}?&latlng=${latitude},${longitude}&key=${key}`;
      return readAddress((await httpClient.request({ url })).data);
    };
    const currentPage = () => appStateSelectRoutingStackCurrentRouteKey(store.getState());
    const page = currentPage();
    try {
      const address = await find();
      void executeProcesses(functionId, callbacks.success, address);
    } catch (error) {
      const reason = error instanceof Refusal ? error.message : failureText(error);
      // A timeout takes half a minute: show no alert if the shopper has left the page by then.
      if (currentPage() === page) alertError(processor, 'Error', reason, wordsFor(error));
      void executeProcesses(functionId, callbacks.error, reason);
    }
  };
