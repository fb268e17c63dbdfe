import type { Callable } from '@/processor/types';

import { note, outVar, self } from '../../../test/records';
import { prepareDefinition } from '../../../test/runDefinition';

import { buildCallableCollectionFilter } from './collectionFilter';
import { conditionalBuilder } from './conditional';
import { callableObjectFilter } from './objectFilter';

const price = (functionId: string, successProcess: string, errorProcess: string) => ({
  function: 'conditional',
  entryVars: { a: outVar(functionId, 'item'), b: self(5), operator: self('>') },
  callback: { successProcess: [successProcess], errorProcess: [errorProcess] },
});
const give = (value: unknown) => ({
  function: 'onComputeCallback',
  entryVars: { returnValue: self(value) },
});

function prepare(collection: unknown) {
  const callables: Record<string, Callable> = {
    conditional: conditionalBuilder(),
    k: callableObjectFilter,
  };
  const functions = {
    filter: {
      function: 'collectionFilter',
      entryVars: { collection: self(collection) },
      callback: { onIteration: ['price'], onDone: ['done'], onNonIterableCollection: ['refused'] },
    },
    price: price('filter', 'yes', 'almost'),
    yes: give(true),
    almost: give(1),
    done: note(outVar('filter')),
    refused: note(self('refused')),
    objects: {
      function: 'k',
      entryVars: { N: self(collection), F: { source: 'e', process: ['objectPrice'] } },
    },
    objectPrice: price('objects', 'keep', 'drop'),
    keep: { function: 'd2ecea' },
    drop: { function: 'd2eceb' },
    kept: note(outVar('objects')),
  };
  const definition = prepareDefinition({ functions }, { callables });
  definition.callables.collectionFilter = buildCallableCollectionFilter(definition.callables);
  return definition;
}

test.each([
  [
    { b: 9, a: 2, c: 6 },
    { b: 9, c: 6 },
  ],
  [
    [9, 2, 6],
    [9, 6],
  ],
  ['text', 'refused'],
])('filtering %j gives %j', async (collection, kept) => {
  expect(await prepare(collection).run(['filter'])).toEqual([kept]);
});

test('the object filter keeps the entries whose steps answer true', async () => {
  expect(await prepare({ b: 9, a: 2 }).run(['objects', 'kept'])).toEqual([{ b: 9 }]);
  expect(await prepare('text').run(['objects', 'kept'])).toEqual([{}]);
});
