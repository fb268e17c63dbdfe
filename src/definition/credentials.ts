import { buildSettings } from '@/shell/buildSettings';

import type { ApiRecord, BuildOrders } from './types';

const { credentials } = buildSettings;

/** Keys and account ids of outside services, by the service and the input that takes them. */
const baseInputs: Record<string, Record<string, string>> = {
  Algolia: {
    'Admin API Key': credentials.algoliaAdminKey,
    'Application ID': credentials.algoliaApplicationId,
    'Search-Only API Key': credentials.algoliaSearchKey,
  },
  Conekta: { 'Base 64 Key:': credentials.conektaKey },
  'Google Sheets (by sheetson)': {
    'API KEY': credentials.sheetsonKey,
    'SPREADSHEET ID': credentials.sheetsonSpreadsheet,
  },
  'Image Resizer': { 'API Key': credentials.resizerKey },
  MailJet01: { 'Basic API KEY': credentials.mailjetBasic },
  'Twilio API': {
    'ACCOUNT SID': credentials.twilioServiceSid,
    'User Pass Base64': credentials.twilioBasic,
  },
  'Twilio Integracion': {
    'CUENTA SID': credentials.twilioServiceSid,
    'TOKEN DE AUTENTICACIÓN': credentials.twilioBasic,
  },
};

const withBaseInputs = (api: ApiRecord): ApiRecord => {
  const values = baseInputs[String(api.generalInformation.name)];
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
