import { readTimes } from './times.script';

test('what tells no time leaves it empty, and what is no record is no row', () => {
  const records = { a: { Time: 5 }, b: { Time: '7' }, c: { Time: 'ayer' }, d: {}, e: 'x', f: null };
  expect(readTimes({ records, time: 'Time' })).toEqual({
    a: { Time: 5 },
    b: { Time: 7 },
    c: { Time: '' },
    d: { Time: '' },
  });
});
