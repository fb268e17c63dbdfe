import { render, renderHook, screen } from '@testing-library/react';

import { useEndInSight } from './useEndInSight';

import { ControlFlatList } from '.';

test('a rendered list accepts a new number of columns, and a horizontal list ignores it', () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => {});
  const list = (props: object) => (
    <ControlFlatList
      data={[{ key: 'a' }, { key: 'b' }]}
      renderItem={({ item }) => <span>{item.key}</span>}
      {...props}
    />
  );
  const { rerender } = render(list({}));
  rerender(list({ numColumns: 3 }));
  rerender(list({ numColumns: 3, horizontal: true }));
  expect(screen.queryByText('b')).not.toBeNull();
  error.mockRestore();
});

test('a list that does not fill its box reports each end once, even if the phone is rotated', () => {
  jest.useFakeTimers();
  const reached = jest.fn();
  const { result } = renderHook(() => useEndInSight(reached));
  const layout = { x: 0, y: 0, width: 390, height: 800 };
  result.current.onLayout({ nativeEvent: { layout } } as never);
  const ends = [
    [390, 400],
    [844, 400],
    [390, 700],
    [390, 900],
  ].map(([width, height]) => {
    result.current.onContentSizeChange(width!, height!);
    jest.runAllTimers();
    return reached.mock.calls.length;
  });
  expect(ends).toEqual([1, 1, 2, 2]);
  jest.useRealTimers();
});
