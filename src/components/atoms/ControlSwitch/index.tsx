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

/** In browsers, a separate prop sets the colour of the thumb while the switch is on. */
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
