import { buildSettings } from '@/shell/buildSettings';

import type { ApiRecord, BuildOrders } from './types';

const { credentials } = buildSettings;

/** Keys and account ids of outside services, by the name of the input that takes them. */
const baseInputs: Record<string, string> = {
  'Admin API Key': credentials.algoliaAdminKey,
  'Application ID': credentials.algoliaApplicationId,
  'Search-Only API Key': credentials.algoliaSearchKey,
  'ACCOUNT SID': credentials.twilioServiceSid,
  'User Pass Base64': credentials.twilioBasic,
  'CUENTA SID': credentials.twilioServiceSid,
  'TOKEN DE AUTENTICACIÓN': credentials.twilioBasic,
  'API Key': credentials.resizerKey,
  'API KEY': credentials.sheetsonKey,
  'SPREADSHEET ID': credentials.sheetsonSpreadsheet,
  'Basic API KEY': credentials.mailjetBasic,
  'Base 64 Key:': credentials.conektaKey,
};

const withBaseInputs = (api: ApiRecord): ApiRecord => {
  const names = Object.keys(api.definition.configInputs ?? {}).filter((name) => baseInputs[name]);
  const values = Object.fromEntries(names.map((name) => [name, baseInputs[name]]));
  return { ...api, baseInputValues: { ...api.baseInputValues, ...values } };
};

/** Adds the API keys when the app starts, because the definition file contains no keys. */
export const withCredentials = (definition: BuildOrders): BuildOrders => ({
  ...definition,
  apis: Object.fromEntries(
    Object.entries(definition.apis ?? {}).map(([id, api]) => [id, withBaseInputs(api)]),
  ),
  configurations: {
    ...definition.configurations,
    backgroundGeolocationTrakingKey: credentials.backgroundGeolocation,
    uxCamApiKey: credentials.uxCam,
  },
  googleApis: { googleApiKey: credentials.googleKey },
});
