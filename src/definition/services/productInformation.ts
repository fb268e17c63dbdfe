import { addressOf, buildSettings } from '@/shell/buildSettings';

import { fixed, from, service } from './service';

const sheet = (...segments: string[]) =>
  ({ method: 'GET', segments: [from('gtin'), ...segments.map(fixed)] }) as const;

/** Product data that manufacturers publish, by GTIN. */
export const productInformation = service({
  name: 'Infocode',
  description: 'Product information by GTIN',
  category: 'data',
  access: 'private',
  version: 5,
  baseURL: '${Base URL}',
  settings: {
    'Base URL': { value: addressOf(buildSettings.services.infocode), helpText: 'Enter the url' },
  },
  headers: { Accept: fixed('application/json') },
  moduleCategory: 'B2B Details',
  modules: {
    extra: {
      ...sheet('extra-info'),
      name: 'Extra information',
      category: 'B2B Extra Info',
      inputs: { gtin: 'string!' },
    },
    warnings: {
      ...sheet('details', 'warnings'),
      name: 'Warnings',
      inputs: { gtin: 'number!' },
    },
    details: { ...sheet('details'), name: 'Details', inputs: { gtin: 'number!' } },
    normativity: {
      ...sheet('extra-info/normativity'),
      name: 'Normativity',
      inputs: { gtin: 'number' },
    },
    brand: {
      ...sheet('extra-info/brand-information'),
      name: 'Brand information',
      inputs: { gtin: 'number!' },
    },
    sustainability: {
      ...sheet('extra-info/sustainability'),
      name: 'Sustainability',
      inputs: { gtin: 'string' },
    },
    nutrition: {
      ...sheet('extra-info/nutritional'),
      name: 'Nutritional information',
      inputs: { gtin: 'string!' },
    },
    electronic: {
      ...sheet('extra-info/electronic-information'),
      name: 'Electronic information',
      inputs: { gtin: 'string!' },
    },
    gallery: {
      ...sheet('gallery/center'),
      name: 'Gallery center',
      inputs: { gtin: 'string!' },
    },
    ingredients: {
      ...sheet('extra-info/ingredients'),
      name: 'Ingredients',
      inputs: { gtin: 'number!' },
    },
    product: {
      ...sheet('extra-info/product-information'),
      name: 'Product information',
      inputs: { gtin: 'number!' },
    },
  },
});
