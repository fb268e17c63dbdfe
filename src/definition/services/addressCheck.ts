import { service } from './service';

/** Fetches any URL. The definition lists this service, but no flow uses it. */
export const addressCheck = service({
  name: 'Check URL',
  description: 'Fetches an address',
  category: 'data',
  access: 'public',
  role: 'owner',
  version: 1,
  baseURL: '',
  moduleCategory: 'Check URL',
  modules: {
    check: {
      name: 'Check URL',
      method: 'GET',
      endPoint: '${URL to check}',
      inputs: { 'URL to check': 'string' },
      outputs: { data: 'data', url: 'config.url' },
    },
  },
});
