import type { Callable, RootProcessor } from '@/processor/types';

import { runFunction } from '../../../test/runFunction';

import { chronometerBuilder } from './chronometer';
import { debounceBuilder } from './debounce';
import { callableSetInterval } from './setInterval';
import { setTimeOutBuilder } from './setTimeOut';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function prepare() {
  const alerts: unknown[][] = [];
  const root = {
    isInDevelopment: true,
    alert: (...texts) => void alerts.push(texts),
    arrayTimers: [] as RootProcessor['arrayTimers'],
    registerTimer: ({ timer }) => void root.arrayTimers?.push(timer),
    clearTimers: () => root.arrayTimers?.splice(0).forEach(clearInterval),
    registerTimeout: (operation, time) => void setTimeout(operation, time),
    registerInterval: (operation, time) => setInterval(operation, time),
  } satisfies Partial<RootProcessor> as Partial<RootProcessor>;
  const run = (callable: Callable, entryVars = {}) =>
    runFunction(callable, entryVars, { processor: { root } });
  return { run, alerts };
}

test('a second debounced call cancels the first', async () => {
  const { run } = prepare();
  const debounce = debounceBuilder();
  const first = await run(debounce, { timeMilliSeconds: '2000' });
  jest.advanceTimersByTime(500);
  const second = await run(debounce, { timeMilliSeconds: 2000 });
  const refused = await run(debounce, { timeMilliSeconds: -1 });
  jest.advanceTimersByTime(1999);
  expect(second.ran).toEqual([]);
  jest.advanceTimersByTime(1);
  expect([first.ran, second.ran]).toEqual([[], [['onActivated']]]);
  expect(refused.ran).toEqual([['onError', 'Error: Unknown value is not an integer']]);
});

test('the chronometer reports hours, minutes and seconds until it is called again', async () => {
  const { run } = prepare();
  const { ran } = await run(chronometerBuilder());
  jest.advanceTimersByTime(3_661_000);
  await run(chronometerBuilder());
  jest.advanceTimersByTime(5_000);
  const texts = ran.map(([, text]) => text);
  expect([texts[0], texts[59], texts.at(-1), texts.length]).toEqual([
    '00:00:01',
    '00:01:00',
    '01:01:01',
    3661,
  ]);
});

test('delays and intervals are whole seconds, twenty at most', async () => {
  const { run, alerts } = prepare();
  const once = await run(setTimeOutBuilder, { delay: 20 });
  const often = await run(callableSetInterval, { time: ' 5 ' });
  jest.advanceTimersByTime(20_000);
  expect(once.ran).toEqual([['onDone']]);
  expect(often.ran.map(([list]) => list)).toEqual(['onRegister', ...Array(4).fill('onDone')]);
  await run(setTimeOutBuilder, { delay: 21 });
  await run(setTimeOutBuilder, { delay: '2.5' });
  await run(callableSetInterval, { time: ' 25 ' });
  expect(alerts).toEqual([
    ['Invalid delay', 'Your delay 21 must be less than or equal to 20 seconds'],
    ['Invalid number', 'Error: Unknown value is not an integer'],
    ['Invalid time', 'Your time  25  must be less than or equal to 20 seconds'],
  ]);
});
