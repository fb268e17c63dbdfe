import type { Callable } from '@/processor/types';

import { note, outVar, self } from '../../../test/records';
import { prepareDefinition } from '../../../test/runDefinition';

const give: Callable = ({ entryVars }) => entryVars.value;
const fail: Callable = () => {
  throw new Error('no stock');
};
/** Runs the callback `then` once for each of the input `values`, without waiting in between. */
const answer: Callable = ({ functionId, entryVars, callbacks, executeProcesses }) => {
  (entryVars.values as unknown[]).forEach((value) => {
    void executeProcesses(functionId, callbacks.then, value);
  });
};
const callables = { give, fail, answer };

const errors = jest.spyOn(console, 'error').mockImplementation(() => undefined);
beforeEach(() => errors.mockClear());

test('steps run in order, even after one that is disabled, unknown or fails', async () => {
  const { run } = prepareDefinition(
    {
      functions: {
        joined: { function: 'give', entryVars: { value: self('LECHE 1 L') } },
        off: { ...note(self('off')), executionStatus: 'disabled' },
        unknown: { function: 'constructor' },
        broken: { function: 'fail' },
        unreadable: note({ source: 'nowhere' }),
        last: note(outVar('joined')),
      },
    },
    { callables },
  );
  const list = ['joined', 'off', 'toString', 'unknown', 'broken', 'unreadable', 'last'];
  expect(await run(list)).toEqual(['LECHE 1 L']);
  expect(errors.mock.calls).toEqual([
    ['broken (fail): Error: no stock'],
    [expect.stringContaining('unreadable (note): Error: \n')],
  ]);
});

test('a preview build also shows an alert if a step fails', async () => {
  const functions = { broken: { function: 'fail', source: 'cart/quantity.ts:12' } };
  const { run } = prepareDefinition({ functions }, { callables, root: { isInDevelopment: true } });
  expect(await run(['broken'])).toEqual([
    { alert: ['fail failed', 'broken at cart/quantity.ts:12: Error: no stock'] },
  ]);
});

test('each step and its output are logged if `logSteps` is set', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation(() => undefined);
  const price = { function: 'answer', entryVars: { values: self([12]) }, source: 'a.ts:1' };
  const sum = { function: 'give', entryVars: { value: self(15) }, source: 'a.ts:2' };
  const { run } = prepareDefinition({ functions: { price, sum } }, { callables });
  await run(['price']);
  Object.assign(globalThis, { logSteps: true });
  await run(['price', 'sum']);
  expect(log.mock.calls).toEqual([
    ['a.ts:1', 'answer'],
    ['a.ts:1', 'answer', '→', 12],
    ['a.ts:2', 'give'],
    ['a.ts:2', 'give', '→', 15],
  ]);
  Object.assign(globalThis, { logSteps: false });
  log.mockRestore();
});

test('all steps of a callback read the output that it was run with', async () => {
  const { run } = prepareDefinition(
    {
      functions: {
        price: {
          function: 'answer',
          entryVars: { values: self([12, 15]) },
          callback: { then: ['first', 'second'] },
        },
        first: note(outVar('price')),
        second: note(outVar('price')),
        after: note(outVar('price')),
      },
    },
    { callables },
  );
  expect(await run(['price', 'after'])).toEqual([12, 15, 15, 12, 15]);
});

test('the first step can read a value that is set right after the flow was started', async () => {
  const { run, processor } = prepareDefinition({
    functions: { show: note({ source: 'appRuntimeData', subPath: 'typed' }) },
  });
  const running = run(['show']);
  processor.root.appParams.typed = 'pan';
  expect(await running).toEqual(['pan']);
});

test('the next step waits until a promise of the previous one has resolved', async () => {
  const { run } = prepareDefinition(
    {
      functions: {
        slow: { function: 'slow' },
        next: note(outVar('slow')),
      },
    },
    { callables: { slow: () => new Promise((resolve) => setTimeout(resolve, 5, 'done')) } },
  );
  expect(await run(['slow', 'next'])).toEqual(['done']);
});
