import type { Callable } from '@/processor/types';

import { note, outVar, self } from '../../../test/records';
import { prepareDefinition } from '../../../test/runDefinition';

import { conditionalBuilder } from './conditional';
import { forEachBuilder } from './forEach';

const turn = (subAtribute?: string) => outVar('walk', subAtribute);

/** Answers like the database: later, and not in the order of the requests. */
const read: Callable = async ({ entryVars, callbacks, executeProcesses, functionId }) => {
  const wait = Number(entryVars.wait);
  setTimeout(() => void executeProcesses(functionId, callbacks.onData, wait * 2), wait);
};

const check: Callable = ({ entryVars }) => {
  if (entryVars.item === 'bad') throw new Error('no price');
};

const walkWith = (collection: unknown, sync: string, onIteration: string[]) => ({
  function: 'forEach',
  entryVars: { collection: self(collection), sync: self(sync) },
  callback: {
    onIteration,
    onDone: ['done'],
    onError: ['failed'],
    onNonIterableCollection: ['refused'],
  },
});

const records = {
  read: {
    function: 'read',
    entryVars: { wait: turn('item') },
    callback: { onData: ['line', 'give'] },
  },
  line: note(turn('key')),
  give: {
    function: 'onComputeCallback',
    entryVars: { returnValue: outVar('read') },
  },
  check: { function: 'check', entryVars: { item: turn('item') } },
  failed: note(turn()),
  done: note(turn()),
  refused: note(self('refused')),
  next: note(self('next')),
};

function prepare(walk: object) {
  const callables: Record<string, Callable> = { read, check, conditional: conditionalBuilder() };
  const functions = { ...records, walk } as never;
  const definition = prepareDefinition({ functions }, { callables });
  definition.callables.forEach = forEachBuilder(definition.callables);
  return definition;
}

beforeEach(() => void jest.spyOn(console, 'error').mockReturnValue());

test.each([
  ['in sequence', [30, 1, 10], 'sync', ['read'], [0, 1, 2, [60, 2, 20], 'next']],
  ['in parallel', [30, 1, 10], 'async', ['read'], [1, 2, 0, [60, 2, 20], 'next']],
  ['over a record', { b: 1, a: 2 }, 'sync', ['read'], ['b', 'a', [2, 4], 'next']],
  ['without results', ['x', 'y'], 'sync', ['line'], [0, 1, [undefined, undefined], 'next']],
  ['a failure', ['x', 'bad', 'y'], 'sync', ['line', 'check'], [0, 1, 'Error: no price', 'next']],
  ['a failure with a result', ['bad', 1], 'sync', ['check', 'give'], ['Error: no price', 'next']],
  ['parallel failure', ['x', 'bad'], 'async', ['check', 'line'], [0, 1, 'Error: no price', 'next']],
  ['an empty cart', {}, 'sync', ['read'], [[], 'next']],
  ['no collection', null, 'sync', ['read'], ['refused', 'next']],
])(
  'the next step runs after forEach has ended (%s)',
  async (_, collection, sync, onIteration, trace) => {
    const { run } = prepare(walkWith(collection, sync, onIteration));
    expect(await run(['walk', 'next'])).toEqual(trace);
  },
);
