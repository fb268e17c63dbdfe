import { packDefinition } from './packing';
import type { ApiModuleDefinition, ApiRecord, BuildOrders, FunctionRecord } from './types';

const record = (id: string, members: Partial<FunctionRecord> = {}) => ({
  [id]: { id, function: 'concat', name: 'Concat', ...members },
});

const module = (name: string) => ({ name, inputFields: {} }) as unknown as ApiModuleDefinition;
const api = (modules: object) =>
  ({ definition: { modulesCategories: { all: { modules } } } }) as unknown as ApiRecord;

const definition: BuildOrders = {
  apis: { api: api({ module: module('Called'), other: module('Not called') }) },
  cloud: 'http://127.0.0.1:4400',
  appProcesses: {
    cloud: { name: 'Codes', functions: ['alone'], runingOnCloud: true },
    process: {
      name: 'Total',
      inputData: { a: { type: 'string' } },
      functions: ['first'],
      shopperOnly: true,
    },
  },
  functions: {
    ...record('alone'),
    ...record('first', { customName: 'Sum', callback: { onEnd: ['third'] } }),
    ...record('second', { moduleDefinition: { apiId: 'api', moduleId: 'module', endPoint: 'a' } }),
    ...record('third', { entryVars: { a: { source: 'computeFunction', process: ['second'] } } }),
    ...record('fourth', { moduleDefinition: { apiId: 'api', endPoint: 'unlisted' } }),
  },
  pages: {
    later: {
      id: 'later',
      tag: 'page',
      unused: true,
      events: [{ id: 'l', type: 'onLoad', process: ['alone'] }],
    },
    page: { id: 'page', tag: 'page', events: [{ id: 'e', type: 'onLoad', process: ['fourth'] }] },
  } as BuildOrders['pages'],
};

test('the packed definition contains what pages and processes can run, without texts for people', () => {
  const { cloud, text } = packDefinition(definition);
  const packed = JSON.parse(text);
  expect(cloud).toBe(definition.cloud);
  expect(packed.apis).toEqual({ api: api({ module: module('Called') }) });
  expect(packed.pages).toEqual({ page: definition.pages?.page });
  expect(packed.appProcesses).toEqual({
    cloud: { runingOnCloud: true },
    process: { functions: ['first'], shopperOnly: true },
  });
  expect(packed.functions).toEqual({
    first: { function: 'concat', callback: { onEnd: ['third'] } },
    second: { function: 'concat', moduleDefinition: { apiId: 'api', moduleId: 'module' } },
    third: {
      function: 'concat',
      entryVars: { a: { source: 'computeFunction', process: ['second'] } },
    },
    // the service does not list this module, so the record keeps a copy of the module
    fourth: { function: 'concat', moduleDefinition: { apiId: 'api', endPoint: 'unlisted' } },
  });
});

test('the packed text keeps all characters, but only uses Latin-1', () => {
  const words = 'Niño… “2 × 1” 🛒';
  const functions = record('first', { entryVars: { a: { source: 'string', value: words } } });
  const { text } = packDefinition({ ...definition, functions });
  expect(text).toMatch(/^[\0-\xff]*$/);
  expect(JSON.parse(text).functions.first.entryVars.a.value).toBe(words);
});
