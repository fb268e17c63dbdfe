import { addressOf, buildSettings } from '@/shell/buildSettings';

import { fixed, from, ownModule, service } from './service';

const object = [from('indexName'), from('objectID')];

/** Search of products and branches. */
export const algolia = service({
  name: 'Algolia',
  description: 'Hosted search of products and branches',
  category: 'productivity',
  access: 'public',
  version: 42,
  baseURL: addressOf(buildSettings.services.algolia),
  settings: {
    'Admin API Key': { required: false },
    'Application ID': {},
    'Search-Only API Key': {},
  },
  headers: {
    'X-Algolia-API-Key': from('Admin API Key'),
    'X-Algolia-Application-Id': from('Application ID'),
  },
  moduleCategory: 'Objects Endpoints',
  modules: {
    saveObject: {
      name: 'Add/update object (with ID)',
      method: 'PUT',
      endPoint: '1/indexes',
      segments: object,
      body: {
        data: from('data to add'),
        '_geoloc.lat': from('latitude'),
        '_geoloc.lng': from('longitude'),
      },
      inputs: {
        'data to add': 'object!',
        indexName: 'string!',
        latitude: 'string',
        longitude: 'string',
        objectID: 'string!',
      },
      outputs: { result: 'data' },
    },
    deleteObject: {
      name: 'Delete object',
      method: 'DELETE',
      endPoint: '1/indexes',
      segments: object,
      inputs: { indexName: 'string!', objectID: 'string!' },
      outputs: { result: 'data' },
    },
    addObject: {
      name: 'Add object (without ID)',
      method: 'POST',
      endPoint: '1/indexes',
      segments: [from('indexName')],
      body: { data: from('data to add') },
      inputs: { 'data to add': 'object!', indexName: 'string!' },
      outputs: { result: 'data' },
    },
    search: {
      name: 'Search index (GET)',
      id: '-LxqjOO3ey-AXokwO9fm',
      method: 'GET',
      endPoint: '1/indexes',
      segments: [from('indexName')],
      query: {
        aroundLatLng: from('latitude, longitude'),
        aroundRadius: from('radius (meters)'),
        filters: from('filters'),
        page: from('page to retrive'),
        query: from('query'),
      },
      inputs: {
        filters: 'string',
        indexName: 'string!',
        'latitude, longitude': 'string',
        'page to retrive': 'number',
        query: 'string',
        'radius (meters)': 'string',
      },
      outputs: { hits: 'data.hits', result: 'data' },
      omitEmpty: true,
    },
    getObject: {
      name: 'Get object',
      method: 'GET',
      endPoint: '1/indexes',
      segments: object,
      inputs: { indexName: 'string!', objectID: 'string!' },
    },
  },
});

/** Returns `results` in the order of the `requests`, with null for objects that do not exist. */
export const getObjects = ownModule(algolia.api.id, 'Algolia', {
  name: 'Get objects',
  method: 'POST',
  endPoint: '1/indexes/*/objects',
  body: { requests: from('requests') },
  inputs: { requests: 'object!' },
  outputs: { results: 'data.results' },
});

/** Updates only the picture of a product in the index. */
export const updateProductPicture = ownModule(algolia.api.id, 'Algolia', {
  name: 'Partial Update',
  method: 'POST',
  endPoint: '1/indexes',
  segments: [from('index'), from('Objet Id'), fixed('partial')],
  body: { hasimage: from('hasimage'), image: from('image'), imagekey: from('imagekey') },
  inputs: {
    index: 'string!',
    'Objet Id': 'string!',
    hasimage: 'string',
    image: 'string',
    imagekey: 'string',
  },
});
