import { Checkbox } from 'expo-checkbox';

interface Props {
  isChecked?: unknown;
  checkColor?: string;
  onClick?: (isChecked: boolean) => void;
}

export const ControlCheckbox = ({ isChecked, checkColor, onClick }: Props) => (
  <Checkbox value={Boolean(isChecked)} color={checkColor || undefined} onValueChange={onClick} />
);
