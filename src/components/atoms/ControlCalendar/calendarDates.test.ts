import { markDays, readDay } from './calendarDates';

test.each([
  ['2026-03-10', '2026-03-10'],
  ['2026-02-30', undefined],
  ['10-03-2026', undefined],
  ['mañana', undefined],
  [20260310, undefined],
])('the day %j is read as %j', (text, day) => {
  expect(readDay(text)).toBe(day);
});

test('the current date is highlighted, unless the page marks it itself', () => {
  const chosen = { selected: true, color: '#1087ff' };
  const own = { color: 'red' };
  expect(markDays('2026-03-10', { '2026-03-11': own, x: own, '2026-03-12': 1 })).toEqual({
    '2026-03-10': chosen,
    '2026-03-11': own,
  });
  expect(markDays('2026-03-10', { '2026-03-10': own })).toEqual({ '2026-03-10': own });
  expect(markDays(undefined, undefined)).toEqual({});
});
