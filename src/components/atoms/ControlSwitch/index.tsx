import { Switch, type SwitchProps } from 'react-native';

type Props = Pick<
  SwitchProps,
  | 'accessibilityLabel'
  | 'value'
  | 'onValueChange'
  | 'trackColor'
  | 'thumbColor'
  | 'ios_backgroundColor'
>;

/** The browser's switch has a colour of its own for the thumb while it is on. */
const browserColor = ({ thumbColor }: Props) => ({ activeThumbColor: thumbColor });

export const ControlSwitch = (props: Props) => (
  <Switch
    {...browserColor(props)}
    accessibilityLabel={props.accessibilityLabel}
    value={props.value}
    onValueChange={props.onValueChange}
    trackColor={props.trackColor}
    thumbColor={props.thumbColor}
    ios_backgroundColor={props.ios_backgroundColor}
  />
);
