import { Checkbox } from 'expo-checkbox';

import { inputName } from './inputName';

interface Props {
  accessibilityLabel?: string;
  isChecked?: unknown;
  checkColor?: string;
  onClick?: (isChecked: boolean) => void;
}

export const ControlCheckbox = ({ accessibilityLabel, isChecked, checkColor, onClick }: Props) => (
  <Checkbox
    {...inputName(accessibilityLabel)}
    value={Boolean(isChecked)}
    color={checkColor || undefined}
    onValueChange={onClick}
  />
);
