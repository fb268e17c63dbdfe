import type { Callable } from '@/processor/types';

import { outVar, self } from '../../../test/records';
import { prepareDefinition } from '../../../test/runDefinition';

import { isolatedOutputs } from './outputs';

const compute = (...process: string[]) => ({ source: 'computeFunction', process });

const give: Callable = ({ entryVars }) => entryVars.value;
/** Gets shorter with each call, so that the last call is answered first. */
let delay = 20;
const later: Callable = async ({ entryVars }) => {
  await new Promise((resolve) => setTimeout(resolve, delay--));
  return entryVars.value;
};

test('the first answer becomes the value, even if a callback gives it', async () => {
  const { run } = prepareDefinition(
    {
      functions: {
        show: { function: 'note', entryVars: { value: compute('price', 'branch') } },
        price: { function: 'give', entryVars: { value: self('$12') } },
        branch: { function: 'branch', callback: { next: ['answer', 'second'] } },
        answer: { function: 'onComputeCallback', entryVars: { returnValue: outVar('price') } },
        second: { function: 'onComputeCallback', entryVars: { returnValue: self('late') } },
        after: { function: 'note', entryVars: { value: outVar('price') } },
      },
    },
    {
      callables: {
        give,
        branch: ({ callbacks, executeProcesses }) => {
          void executeProcesses(undefined, callbacks.next);
        },
      },
    },
  );
  expect(await run(['show', 'after', 'answer'])).toEqual(['$12', '$12']);
});

test('twenty list items that compute a value at the same time each get their own', async () => {
  const items = Array.from({ length: 20 }, (_, position) => `$${position}.00`);
  const { evaluate } = prepareDefinition(
    {
      functions: {
        price: { function: 'later', entryVars: { value: { source: 'listItemData' } } },
        answer: { function: 'onComputeCallback', entryVars: { returnValue: outVar('price') } },
      },
    },
    {
      callables: { later },
      root: { getControlRunContext: (id = '') => ({ itemContext: { id, data: id } }) },
    },
  );
  const below = new Map<string, unknown>();
  const values = items.map((controlCallerId) =>
    evaluate(compute('price', 'answer'), {
      controlCallerId,
      lastFunctionsOutputs: isolatedOutputs(below),
    }),
  );
  expect(await Promise.all(values)).toEqual(items);
});

test('a value without an answer becomes undefined after 30 seconds and does not block other flows', async () => {
  jest.useFakeTimers();
  const { run, trace } = prepareDefinition({
    functions: {
      waiting: { function: 'note', entryVars: { value: compute('silent') } },
      silent: { function: 'note', entryVars: { value: self('no answer') } },
      other: { function: 'note', entryVars: { value: self('other') } },
    },
  });
  const waiting = run(['waiting']);
  await run(['other']);
  expect(trace).toEqual(['other', 'no answer']);
  jest.advanceTimersByTime(29_999);
  await run([]);
  expect(trace).toHaveLength(2);
  jest.advanceTimersByTime(1);
  expect(await waiting).toEqual(['other', 'no answer', undefined]);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
