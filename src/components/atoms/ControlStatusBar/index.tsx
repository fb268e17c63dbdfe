import { StatusBar, type StatusBarProps } from 'react-native';

type Props = Pick<StatusBarProps, 'barStyle' | 'hidden' | 'backgroundColor'>;

/** By default Android draws white signs, which nobody sees on a white bar. */
export const ControlStatusBar = ({ barStyle, hidden, backgroundColor }: Props) => (
  <StatusBar
    barStyle={barStyle === 'default' ? 'dark-content' : barStyle}
    hidden={hidden}
    backgroundColor={backgroundColor}
  />
);
