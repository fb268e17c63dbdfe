import { addressOf, buildSettings } from '@/shell/buildSettings';

import { from, service } from './service';

export const imageResizer = service({
  name: 'Image Resizer',
  description: 'Smaller pictures of products',
  category: 'productivity',
  access: 'public',
  version: 2,
  baseURL: addressOf(buildSettings.services.resizer),
  settings: { 'API Key': { required: false } },
  moduleCategory: 'Resize Image',
  modules: {
    resize: {
      name: 'Resize Image',
      method: 'GET',
      endPoint: 'images',
      query: { key: from('API Key'), url: from('Image URL') },
      inputs: { 'Image URL': 'string!' },
    },
  },
});
