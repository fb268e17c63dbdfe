import { renderHook } from '@testing-library/react';

import { usePageReports } from './usePageReports';

type Reports = ReturnType<typeof usePageReports>;

test.each<[string, (reports: Reports) => void, number, number[]]>([
  ['a drag reports the slide on which it ends', ({ begin, end }) => [begin(), end()], 0, [2]],
  ['moving the focus to another slide reports that slide', ({ focused }) => focused(), 0, [2]],
  [
    'a press that itself opens the next slide reports nothing, however slow the scrolling is',
    ({ focused }) => focused(),
    1,
    [],
  ],
])('%s', (_, move, index, expected) => {
  jest.useFakeTimers();
  const selected: number[] = [];
  const { result, rerender } = renderHook(
    (shown: number) =>
      usePageReports({ pageSize: 100, index: shown }, ({ nativeEvent }) =>
        selected.push(nativeEvent.position),
      ),
    { initialProps: 0 },
  );
  move(result.current);
  rerender(index);
  result.current.scrolled(190);
  jest.runAllTimers();
  expect(selected).toEqual(expected);
  jest.useRealTimers();
});

test('a flick that opens the next slide is not undone if the list starts to scroll late', () => {
  jest.useFakeTimers();
  const selected = jest.fn();
  const { result, rerender } = renderHook(
    (index: number) => usePageReports({ pageSize: 100, index }, selected),
    { initialProps: 0 },
  );
  result.current.begin();
  result.current.end();
  rerender(1);
  jest.runAllTimers();
  expect(selected).not.toHaveBeenCalled();
  jest.useRealTimers();
});
