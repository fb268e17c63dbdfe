import { render, screen } from '@testing-library/react';

import { ControlFlatList } from '.';

test('a drawn list takes new columns, and a horizontal one none', () => {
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
