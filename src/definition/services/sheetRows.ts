import { addressOf, buildSettings } from '@/shell/buildSettings';

import { fixed, from, service } from './service';

/** Adds rows to the store's spreadsheet. The definition lists this service, but no flow uses it. */
export const sheetRows = service({
  name: 'Google Sheets (by sheetson)',
  description: 'Rows of a spreadsheet',
  category: 'data',
  access: 'private',
  version: 1,
  baseURL: addressOf(buildSettings.services.sheetson),
  settings: { 'API KEY': {}, 'SPREADSHEET ID': {} },
  headers: {
    Authorization: fixed('Bearer ${API KEY}'),
    'Content-Type': fixed('application/json'),
    'X-Spreadsheet-Id': from('SPREADSHEET ID'),
  },
  moduleCategory: 'Manage data',
  modules: {
    addRow: {
      name: 'Add a row',
      method: 'POST',
      endPoint: 'sheets',
      segments: [from('Sheet Name')],
      body: { '': from('Row Data') },
      inputs: { 'Row Data': 'object!', 'Sheet Name': 'string!' },
    },
  },
});
