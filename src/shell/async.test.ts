import { delay, queuedAsyncFunction } from './async';

test('queued calls never overlap, and a failed one does not hold up the next', async () => {
  const trace: string[] = [];
  const ask = queuedAsyncFunction({
    delayInMillis: 1,
    func: async (name: string) => {
      trace.push(`${name} begins`);
      await delay(5);
      trace.push(`${name} ends`);
      if (name === 'first') throw new Error('refused');
      return name;
    },
  });
  const calls = [ask('first'), ask('second')];
  expect(trace).toEqual([]);
  expect(await Promise.allSettled(calls)).toMatchObject([
    { status: 'rejected' },
    { status: 'fulfilled', value: 'second' },
  ]);
  expect(trace).toEqual(['first begins', 'first ends', 'second begins', 'second ends']);
});
