import { readTimes } from './times.script';

test('an invalid time becomes empty, and values that are not records are left out', () => {
  const records = { a: { Time: 5 }, b: { Time: '7' }, c: { Time: 'ayer' }, d: {}, e: 'x', f: null };
  expect(readTimes({ records, time: 'Time' })).toEqual({
    a: { Time: 5 },
    b: { Time: 7 },
    c: { Time: '' },
    d: { Time: '' },
  });
});
