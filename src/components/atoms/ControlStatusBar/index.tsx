import { StatusBar, type StatusBarProps } from 'react-native';

type Props = Pick<StatusBarProps, 'barStyle' | 'hidden' | 'backgroundColor'>;

export const ControlStatusBar = ({ barStyle, hidden, backgroundColor }: Props) => (
  <StatusBar barStyle={barStyle} hidden={hidden} backgroundColor={backgroundColor} />
);
