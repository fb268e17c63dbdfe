import { buildDebouncedFunction } from './debounce';

test('several quick calls lead to a single call with the last value', () => {
  jest.useFakeTimers();
  const run = jest.fn();
  const report = buildDebouncedFunction(100, run);
  for (let value = 0; value < 10; value += 1) {
    report(value);
    jest.advanceTimersByTime(50);
  }
  jest.advanceTimersByTime(100);
  expect(run.mock.calls).toEqual([[9]]);
  jest.useRealTimers();
});
