import { act, fireEvent, render, screen } from '@testing-library/react';

import { ControlTouchableOpacity } from '.';

test('a button in a pressable card answers alone', () => {
  const [card, remove] = [jest.fn(), jest.fn()];
  render(
    <ControlTouchableOpacity onPress={card}>
      <ControlTouchableOpacity onPress={remove}>
        <span>Quitar</span>
      </ControlTouchableOpacity>
    </ControlTouchableOpacity>,
  );
  act(() => void fireEvent.click(screen.getByText('Quitar')));
  expect(remove).toHaveBeenCalledTimes(1);
  expect(card).not.toHaveBeenCalled();
});
