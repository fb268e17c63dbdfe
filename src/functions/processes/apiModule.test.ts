import type { ApiModuleDefinition, ApiRecord } from '@/definition/types';
import type { Callable } from '@/processor/types';

import { runFunction } from '../../../test/runFunction';

import { apiModuleBuilder } from './apiModule';
import type { HttpRequest } from './httpRequest';

const field = (value: string, path = '') => ({ type: 'field' as const, value, path });
const literal = (value: string, path = '') => ({ type: 'value' as const, value, path });
const declared = (type: 'string' | 'number' | 'object' = 'string', required = false) => ({
  label: '',
  type,
  required,
  defaultValue: 'never sent',
  helpText: '',
});

const serviceWith = (module: Partial<ApiModuleDefinition>, inputs = {}): ApiRecord => ({
  baseInputValues: { 'Base URL': 'https://shop.test/', 'API KEY': 'secret', ...inputs },
  definition: {
    baseDefinition: {
      baseURL: '${Base URL}',
      requestDefinition: {
        httpHeaders: { a: literal('Bearer ${API KEY}', 'Authorization') },
        shouldOmitEmptyParameters: false,
      },
    },
    modulesCategories: {
      first: { name: '', description: '', modules: {} },
      second: {
        name: '',
        description: '',
        modules: { module: { name: 'Search', requestType: 'GET', ...module } },
      },
    },
  },
  generalInformation: {},
  versionNumber: 1,
});

interface Call {
  module?: Partial<ApiModuleDefinition>;
  inputs?: Record<string, unknown>;
  kept?: Record<string, unknown>;
  answer?: () => Promise<{ data?: unknown }>;
  moduleDefinition?: object;
}

/** Calls a module and returns the request, the callbacks that ran and what was stored. */
async function callModule({ module = {}, inputs, kept = {}, ...call }: Call) {
  const requests: HttpRequest[] = [];
  const stored: unknown[] = [];
  const kind = apiModuleBuilder({
    httpClient: async (request) => {
      requests.push(request);
      return call.answer ? call.answer() : { data: 'body', config: { url: request.url } };
    },
    getApiBaseInputs: async () => kept,
    setApiBaseInputs: async (...change) => stored.push(change),
  });
  const { ran } = await runFunction(kind as Callable, inputs, {
    moduleDefinition: call.moduleDefinition ?? { apiId: 'shop', moduleId: 'module' },
    store: { getState: () => ({ appId: 'app' }) },
    processor: {
      root: {
        getAPIInformationById: (id: string) => (id === 'shop' ? serviceWith(module) : undefined),
      },
    },
  });
  return { request: requests[0], ran, stored };
}

test('the request is built from the definition of the module', async () => {
  const { request, ran } = await callModule({
    inputs: { indexName: 'TIENDAS / 1', query: '', radius: 5, dropped: 'x' },
    module: {
      endPoint: '/1/indexes',
      inputFields: {
        indexName: declared('string', true),
        query: declared(),
        radius: declared('number'),
      },
      outputFields: {
        url: { path: 'config.url', type: 'string' },
        hits: { path: 'data.hits', type: 'object' },
      },
      requestDefinition: {
        concatParams: [field('indexName'), literal('extra-info/a'), literal('')],
        urlParams: { q: field('query', 'query'), r: field('radius', 'aroundRadius') },
        shouldOmitEmptyParameters: true,
      },
    },
  });
  const url = 'https://shop.test/1/indexes/TIENDAS%20%2F%201/extra-info/a';
  expect(request).toEqual({
    url,
    method: 'GET',
    params: { aroundRadius: 5 },
    data: undefined,
    headers: { Authorization: 'Bearer secret' },
  });
  expect(ran).toEqual([['success', { url, hits: undefined }]]);
});

test.each<[name: string, requestBody: object, inputs: object, data: unknown, isForm?: boolean]>([
  [
    'numbers in a path create lists, and number inputs stay numbers',
    { a: field('mail', 'Messages.0.To.0.Email'), b: field('template', 'Messages.0.TemplateID') },
    { mail: 'a@b.mx', template: '1200' },
    { Messages: [{ To: [{ Email: 'a@b.mx' }], TemplateID: 1200 }] },
  ],
  ['one value as the whole body', { __: field('row') }, { row: { a: 1 } }, { a: 1 }],
  [
    'values are never taken for placeholders',
    { a: literal('${mail}|${row}', 'text') },
    { mail: '$&${row}', row: 'x' },
    { text: '$&${row}|x' },
  ],
  [
    'a form',
    { a: field('mail', 'To'), b: literal('sms', 'Channel') },
    { mail: '+52 5512345678' },
    'To=%2B52+5512345678&Channel=sms',
    true,
  ],
])(
  'the request body follows its definition: %s',
  async (_name, requestBody, inputs, data, isForm = false) => {
    const { request } = await callModule({
      inputs: inputs as never,
      module: {
        requestType: 'POST',
        inputFields: { mail: declared(), template: declared('number'), row: declared('object') },
        requestDefinition: {
          requestBody: requestBody as never,
          shouldQueryStringRequestBody: isForm,
        },
      },
    });
    expect(request?.data).toEqual(data);
  },
);

test.each([[{}], [{ objectID: '' }], [{ objectID: '.' }], [{ objectID: '..' }]])(
  'no DELETE request is sent without a valid id: %j',
  async (inputs) => {
    const { request, ran } = await callModule({
      inputs,
      module: {
        requestType: 'DELETE',
        inputFields: { objectID: declared('string', true) },
        requestDefinition: { concatParams: [field('objectID')] },
      },
    });
    expect([request, ran]).toEqual([undefined, [['error', undefined]]]);
  },
);

test('inputs on the device override those of the service, and responses update them', async () => {
  const { request, stored, ran } = await callModule({
    kept: { 'API KEY': 'kept', other: 1 },
    answer: async () => ({ data: { token: 'new', empty: '' } }),
    module: {
      baseInputsUpdater: { 'API KEY': { outputValue: 'token' }, other: { outputValue: 'empty' } },
    },
  });
  expect(request?.headers).toEqual({ Authorization: 'Bearer kept' });
  expect(stored).toEqual([['app', { 'API KEY': 'new', other: 1 }]]);
  expect(ran).toEqual([['success', { token: 'new', empty: '' }]]);
});

const failing = (failure: unknown) => async () => {
  throw failure;
};
test.each<[name: string, call: Call, output: unknown]>([
  ['an error status', { answer: failing({ response: { data: { error: 1 } } }) }, { error: 1 }],
  ['no connection', { answer: failing(new Error('Network Error')) }, undefined],
  ['an unknown service', { moduleDefinition: { apiId: 'constructor' } }, undefined],
  [
    'no method',
    { module: { requestType: undefined } },
    'Request type should be defined on module Search',
  ],
])('a failed call reports the response body, if any: %s', async (_name, call, output) => {
  expect((await callModule(call)).ran).toEqual([['error', output]]);
});

test('a step still works if the service no longer has its module', async () => {
  const moduleDefinition = { apiId: 'shop', moduleId: 'gone', endPoint: 'old', requestType: 'PUT' };
  const { request } = await callModule({ moduleDefinition });
  expect([request?.method, request?.url]).toEqual(['PUT', 'https://shop.test/old']);
});
