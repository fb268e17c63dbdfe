import { StatusBar, type StatusBarProps } from 'react-native';

type Props = Pick<StatusBarProps, 'barStyle' | 'hidden' | 'backgroundColor'>;

/** Shows dark icons by default: Android's are white, which is invisible on a white bar. */
export const ControlStatusBar = ({ barStyle, hidden, backgroundColor }: Props) => (
  <StatusBar
    barStyle={barStyle === 'default' ? 'dark-content' : barStyle}
    hidden={hidden}
    backgroundColor={backgroundColor}
  />
);
