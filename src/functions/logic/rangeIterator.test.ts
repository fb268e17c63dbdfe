import { runFunction } from '../../../test/runFunction';

import { rangeIteratorBuilder } from './rangeIterator';

test.each([
  [{ start: 0, end: 5, interval: 2 }, [0, 2, 4]],
  [{ start: '3', end: '5', interval: 0 }, [3, 4]],
  [{ start: 5, end: 3 }, []],
])('the range %j iterates over %j', async (entryVars, numbers) => {
  const { ran } = await runFunction(rangeIteratorBuilder(), entryVars);
  const turns = numbers.map((number) => ['onIteration', number]);
  expect(ran).toEqual([...turns, ['onFinish', numbers]]);
});

test.each([
  [{ start: -1, end: 5 }, 'Invalid start value: [-1]'],
  [{ start: 0, end: 'x' }, 'Invalid end value: [x]'],
  [{ start: 0, end: 0 }, 'Invalid end value: [0], should be more than 0'],
])('the range %j is refused', async (entryVars, reason) => {
  expect((await runFunction(rangeIteratorBuilder(), entryVars)).ran).toEqual([['onError', reason]]);
});
