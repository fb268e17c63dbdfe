import { StatusBar, type StatusBarProps } from 'react-native';

type Props = Pick<StatusBarProps, 'barStyle' | 'hidden' | 'backgroundColor'>;

/** Shows dark icons by default. Android's own default is white, invisible on a white bar. */
export const ControlStatusBar = ({ barStyle, hidden, backgroundColor }: Props) => (
  <StatusBar
    barStyle={barStyle === 'default' ? 'dark-content' : barStyle}
    hidden={hidden}
    backgroundColor={backgroundColor}
  />
);
