import { act, fireEvent, render, screen } from '@testing-library/react';

import { ControlCheckbox } from '../ControlCheckbox';
import { ControlModal } from '../ControlModal/ControlModal';
import { ControlSwitch } from '../ControlSwitch';
import { ControlTextInput } from '../ControlTextInput';

import { ControlTouchableOpacity } from '.';

test.each([
  ['a button', <ControlTouchableOpacity key="" onPress={() => {}} />, 'button'],
  ['a switch', <ControlSwitch key="" />, 'switch'],
  ['a checkbox', <ControlCheckbox key="" />, 'checkbox'],
  ['a field', <ControlTextInput key="" />, 'textbox'],
  ['a sheet', <ControlModal key="" visible />, 'dialog'],
])('pressing %s in a pressable card does not press the card', (_, part, role) => {
  const press = jest.fn();
  render(<ControlTouchableOpacity onPress={press}>{part}</ControlTouchableOpacity>);
  act(() => void fireEvent.click(screen.getAllByRole(role).at(-1)!));
  expect(press).not.toHaveBeenCalled();
});

test('pressing a read-only field in a pressable card presses the card', () => {
  const press = jest.fn();
  render(
    <ControlTouchableOpacity onPress={press}>
      <ControlTextInput editable={false} />
    </ControlTouchableOpacity>,
  );
  act(() => void fireEvent.click(screen.getByRole('textbox')));
  expect(press).toHaveBeenCalledTimes(1);
});
