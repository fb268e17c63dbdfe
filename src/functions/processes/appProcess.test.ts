import { setPageValue } from '@/functions/interface/setPageValue';
import type { RootProcessor } from '@/processor/types';

import { note, outVar, self } from '../../../test/records';
import { prepareDefinition, type Definition } from '../../../test/runDefinition';

import { appProcessBuilder } from './appProcess';

const input = (name: string) => ({ source: 'pageInputData', subPath: name });
const answer = (name: string, value: string) => ({
  function: `d2ece${name}`,
  entryVars: { returnData: self(value) },
});
const call = (id: string, callback: Record<string, string[]> = {}, entryVars = {}) => ({
  function: 'appProcess',
  appProcessDetails: { id },
  callback,
  entryVars,
});

function prepare(definition: Definition, cloud = jest.fn(), isInDevelopment = false) {
  const stored: unknown[] = [];
  const root = {
    isInDevelopment,
    cloud: { executeAppProcessCloud: cloud },
  } as unknown as Partial<RootProcessor>;
  const prepared = prepareDefinition(definition, { root, callables: { setPageValue } });
  prepared.callables.appProcess = appProcessBuilder({
    getApiBaseInputs: async () => ({ key: 'old' }),
    setApiBaseInputs: async (...change) => stored.push(change),
    functionDefinitions: prepared.callables,
  });
  return { ...prepared, stored };
}

test('a process can run two callbacks of its caller, each with its own value', async () => {
  const { run } = prepare({
    appProcesses: { price: { name: 'price', functions: ['one', 'unheard', 'two', 'inside'] } },
    functions: {
      caller: call('price', { onUnico: ['u1', 'u2'], ' onPrice': ['p1', 'p2'] }),
      one: answer('onUnico', '$10'),
      unheard: answer('onPrice', 'the name has a blank'),
      two: answer(' onPrice', '$12'),
      inside: note(outVar('caller')),
      u1: note(outVar('caller')),
      u2: note(outVar('caller')),
      p1: note(outVar('caller')),
      p2: note(outVar('caller')),
    },
  });
  expect((await run(['caller'])).sort()).toEqual(['$10', '$10', '$12', '$12', undefined]);
});

test('a process reads and changes only its own inputs', async () => {
  const { run, store } = prepare({
    appProcesses: {
      outer: { name: 'outer', functions: ['change', 'callInner', 'showOuter'] },
      inner: { name: 'inner', functions: ['showInner', 'showSecret'] },
    },
    functions: {
      caller: call('outer', {}, { Producto: self('pan'), secret: self('outer') }),
      change: {
        function: 'setPageValue',
        entryVars: { key: self('Producto'), value: self('leche') },
      },
      callInner: call('inner', {}, { Producto: self('queso') }),
      showOuter: note(input('Producto')),
      showInner: note(input('Producto')),
      showSecret: note(input('secret')),
    },
  });
  expect((await run(['caller'])).sort()).toEqual(['leche', 'queso', undefined]);
  expect(store.getState().routing.stack[0]?.params).toEqual({});
});

test('a computed value can come from the answer of a process', async () => {
  const { run } = prepare({
    appProcesses: { money: { name: 'money', functions: ['reply'] } },
    functions: {
      show: note({ source: 'computeFunction', process: ['caller'] }),
      caller: call('money', { onMoneda: ['give'] }),
      reply: answer('onMoneda', '$1,234.50'),
      give: { function: 'onComputeCallback', entryVars: { returnValue: outVar('caller') } },
    },
  });
  expect(await run(['show'])).toEqual(['$1,234.50']);
});

describe('a process in the cloud', () => {
  const definition: Definition = {
    appProcesses: { folio: { name: 'folio', runingOnCloud: true } },
    functions: {
      caller: call('folio', { Exito: ['show'], onError: ['show'] }, { nombre: self('Ana') }),
      show: note(outVar('caller')),
    },
  };

  test('runs the callback that the response names', async () => {
    const cloud = jest.fn(async () => ({
      callbackKey: 'Exito',
      returnData: 7,
      newApiBaseInputs: { key: 'new' },
    }));
    const { run, stored } = prepare(definition, cloud);
    expect(await run(['caller'])).toEqual([7]);
    expect(stored).toEqual([['app', { key: 'new' }]]);
    expect(cloud.mock.calls).toEqual([
      [
        {
          projectId: 'project',
          appId: 'app',
          functionId: 'caller',
          controlCallerId: undefined,
          entryVars: { nombre: 'Ana' },
          appProcessId: 'folio',
          apiBaseInputs: { key: 'old' },
          isDevelopment: false,
          developmentUserId: null,
        },
      ],
    ]);
  });

  test.each([
    [false, ['no connection']],
    [true, [{ alert: ['Error calling cloud', 'no connection'] }, 'no connection']],
  ])(
    'reports an error if the cloud cannot be reached (preview build: %s)',
    async (isInDevelopment, trace) => {
      jest.spyOn(console, 'error').mockImplementation(() => undefined);
      const cloud = jest.fn().mockRejectedValue(new Error('no connection'));
      expect(await prepare(definition, cloud, isInDevelopment).run(['caller'])).toEqual(trace);
    },
  );
});
